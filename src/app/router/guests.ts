import { isLoggedIn } from '@/account/session/session.rules';
import type { RootState } from '@/app/store';
import { setLoginBefore } from './RouteManager';
import type { SceneOptions } from './scene';
import type { SceneKey } from './sceneKeys';
import { scenes } from './scenes';
import { firstScene, pathTo } from './tree';

/** Returns `forCustomers` of a scene, or of a container's first scene. */
export function isForCustomers(key: SceneKey): SceneOptions['forCustomers'] {
  const node = pathTo(key)?.at(-1);
  const rows: Partial<Record<SceneKey, SceneOptions>> = scenes;
  return rows[node ? firstScene(node) : key]?.forCustomers;
}

/** Makes guests log in before scenes that are for customers only. */
export const guardScenes = ({ getState }: { getState: () => RootState }): void =>
  setLoginBefore((key) => (isLoggedIn(getState()) ? undefined : isForCustomers(key)));
