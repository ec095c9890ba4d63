import { isLoggedIn } from '@/account/session/session.rules';
import type { RootState } from '@/app/store';
import { setLoginGuard } from './RouteManager';
import type { SceneOptions } from './scene';
import type { SceneKey } from './sceneKeys';
import { scenes } from './scenes';
import { getFirstScene, findPath } from './tree';

/** Returns `forCustomers` of a scene, or of a container's first scene. */
export function getLoginRequirement(key: SceneKey): SceneOptions['forCustomers'] {
  const node = findPath(key)?.at(-1);
  const rows: Partial<Record<SceneKey, SceneOptions>> = scenes;
  return rows[node ? getFirstScene(node) : key]?.forCustomers;
}

/** Makes guests log in before scenes that are for customers only. */
export const setUpLoginGuard = ({ getState }: { getState: () => RootState }): void =>
  setLoginGuard((key) => (isLoggedIn(getState()) ? undefined : getLoginRequirement(key)));
