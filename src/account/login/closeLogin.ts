import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';

type Scenes = readonly (SceneKey | undefined)[];

const loginScenes: Scenes = [
  RouteManager.login,
  RouteManager.loginPassword,
  RouteManager.codePin,
  RouteManager.rememberPassword,
  RouteManager.rememberPasswordMessage,
];

/** A registration opens above the login. */
const authScenes: Scenes = [...loginScenes, RouteManager.register];

const isShown = (scenes: Scenes) => scenes.includes(RouteManager.sceneBeneath());

/** Returns true while the login is open, also behind a light box. */
export const isLoginShown = (): boolean => isShown(loginScenes);

/** Maximum number of scenes to close: each one, and a light box. */
const MAX_POPS = authScenes.length + 1;

/** Closes all open scenes of the login and the registration. */
export function closeLogin(): void {
  for (let count = 0; count < MAX_POPS && isShown(authScenes); count++) RouteManager.pop();
}
