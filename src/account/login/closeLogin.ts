import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';

const scenes: readonly (SceneKey | undefined)[] = [
  RouteManager.login,
  RouteManager.loginPassword,
  RouteManager.codePin,
  RouteManager.rememberPasswordMessage,
];

/** Whether the customer is still at it, also with a light box above. */
export const isLoginShown = (): boolean => scenes.includes(RouteManager.sceneBeneath());

/** One for each scene, and one for a light box. */
const STEPS = scenes.length + 1;

/** Leaves the login, however many of its scenes have been opened. */
export function closeLogin(): void {
  for (let step = 0; step < STEPS && isLoginShown(); step++) RouteManager.pop();
}
