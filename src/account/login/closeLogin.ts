import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';

type Scenes = readonly (SceneKey | undefined)[];

const steps: Scenes = [
  RouteManager.login,
  RouteManager.loginPassword,
  RouteManager.codePin,
  RouteManager.rememberPassword,
  RouteManager.rememberPasswordMessage,
];

/** A registration stands on the login from which it was opened. */
const scenes: Scenes = [...steps, RouteManager.register];

const isShown = (those: Scenes) => those.includes(RouteManager.sceneBeneath());

/** Whether the customer is still at it, also with a light box above. */
export const isLoginShown = (): boolean => isShown(steps);

/** One for each scene, and one for a light box. */
const STEPS = scenes.length + 1;

/** Leaves the login or the registration, however many of its scenes have been opened. */
export function closeLogin(): void {
  for (let step = 0; step < STEPS && isShown(scenes); step++) RouteManager.pop();
}
