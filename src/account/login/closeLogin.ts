import { RouteManager } from '@/app/router/RouteManager';
import { getFirstStep } from '@/app/router/forms';

/** Returns true on the scenes of the login and the registration. Ignores a light box above the scene. */
const isAnyStepShown = (): boolean => getFirstStep(RouteManager.sceneBehindLightBox() ?? '') === RouteManager.login;

/**
 * Returns true on the scenes of the login, and on every form for a one-time code. Ignores a light box above the scene.
 */
export const isLoginShown = (): boolean =>
  isAnyStepShown() && RouteManager.sceneBehindLightBox() !== RouteManager.register;

/** Maximum number of scenes to close: each scene of the login and the registration, and a light box. */
const MAX_POPS = 7;

/** Closes all open scenes of the login and the registration. */
export function closeLogin(): void {
  for (let count = 0; count < MAX_POPS && isAnyStepShown(); count++) RouteManager.pop();
}
