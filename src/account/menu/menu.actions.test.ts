/*
 * Checks that a pressed menu row opens its scene while either of the two account menu scenes is
 * shown, and opens nothing while another scene, here `appVersion`, is the current one.
 */
import { openApp } from '@/api/backend.fake';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { pressRow } from './menu.actions';
import type { MenuRow } from './menu.rows';

test.each<[scene: SceneKey, opened: number]>([
  ['myAccount', 1],
  ['myAccountUserLogged', 1],
  ['appVersion', 0],
])('a row pressed while %s is shown opens %d scenes', (scene, opened) => {
  const app = openApp({}, scene);
  const row = { open: () => RouteManager.route(RouteManager.appVersion) } as unknown as MenuRow;
  app.store.dispatch(pressRow(row));
  expect(app.opened).toHaveLength(opened);
});
