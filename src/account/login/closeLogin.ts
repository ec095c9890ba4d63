import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';

type SceneKeys = readonly (SceneKey | undefined)[];

const loginScenes: SceneKeys = [
  RouteManager.login,
  RouteManager.loginPassword,
  RouteManager.codePin,
  RouteManager.rememberPassword,
  RouteManager.rememberPasswordMessage,
];

/** Scenes of the login and the registration, which can be open together. */
const authScenes: SceneKeys = [...loginScenes, RouteManager.register];

const isAnyShown = (scenes: SceneKeys) => scenes.includes(RouteManager.sceneBehindLightBox());

/**
 * Returns true on the scenes of the login, and on every form for a one-time code. Ignores a light box above the scene.
 */
export const isLoginShown = (): boolean => isAnyShown(loginScenes);

/** Maximum number of scenes to close: each scene of the login and the registration, and a light box. */
const MAX_POPS = authScenes.length + 1;

/** Closes all open scenes of the login and the registration. */
export function closeLogin(): void {
  for (let count = 0; count < MAX_POPS && isAnyShown(authScenes); count++) RouteManager.pop();
}
