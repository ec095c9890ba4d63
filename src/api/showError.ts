import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { successMessageOf } from './statusBody';
import { type MutationResult, type Failed, type Refused, isFailed } from './result';

/** False while the start screen (`src/app/gate`) is open: it has its own message if the app can't be used. */
const hasAppStarted = () => (RouteManager.currentScene() ?? RouteManager.app) !== RouteManager.app;

/**
 * True while the dialog about the expired session is open. Errors at that time usually have the same cause, so
 * `showError` ignores them.
 */
let isExpiredShown = false;

function showSessionExpiredDialog(): void {
  if (isExpiredShown || !hasAppStarted()) return;
  isExpiredShown = true;
  AlertManager.singleAlertOneButton(strings('login.sessionExpireTitle'), strings('login.sessionExpireMessage'), () => {
    isExpiredShown = false;
    RouteManager.route(RouteManager.user, { logout: true });
  });
}

export const isUnauthorized = (result: MutationResult<unknown>): boolean =>
  result.is === 'refused' && result.status === 401;

/** True if the backend refused the request. False for an expired session. */
export const isRefusal = (result: MutationResult<unknown>): result is Refused =>
  result.is === 'refused' && !isUnauthorized(result);

/** False while the customer is deleting the account: that ends the session, too. */
export const hasSessionExpired = (result: MutationResult<unknown>, { DeleteAccountReducer }: RootState): boolean =>
  isUnauthorized(result) && !DeleteAccountReducer.isLoading;

/** Returns the message for customers, or an empty string if the backend's message isn't meant for them. */
function backendMessageOf({ code, message, body }: Refused): string {
  if (body.error === 'passwordAlreadyRequested') return strings('rememberPassword.passwordAlreadyRequested');
  return code === '-1' ? message : '';
}

export function errorMessageOf(failed: Failed): string {
  if (failed.is === 'networkError') return failed.message ?? strings('error.networkError');
  if (failed.is === 'serverError') return strings('error.server500');
  return backendMessageOf(failed) || strings('error.server400');
}

/**
 * Opens a dialog only if the backend has sent a message for customers. For screens that show the other errors
 * themselves. An expired session has its own dialog.
 */
export function showBackendMessage(failed: Failed): void {
  const message = isRefusal(failed) && backendMessageOf(failed);
  if (message) AlertManager.singleAlert(message);
}

/** Usually opens a dialog if a request has failed. `mutate` and `fetchQuery` call it: see their option `showsError`. */
export function showError(result: MutationResult<unknown>): void {
  if (!isFailed(result)) return;
  if (isUnauthorized(result)) return showSessionExpiredDialog();
  if (isExpiredShown || (result.is === 'serverError' && !hasAppStarted())) return;
  AlertManager.singleAlert(errorMessageOf(result));
}

/** Like `showError`, but shows the backend's message whatever its code. */
export function showErrorVerbatim(result: MutationResult<unknown>): void {
  const message = isRefusal(result) && result.message;
  if (message) AlertManager.singleAlert(message);
  else showError(result);
}

/** Opens a dialog with the backend's message about a successful change, if there is one. */
export function showSuccessMessage(body: unknown): void {
  const message = successMessageOf(body);
  if (message) AlertManager.singleAlert(message);
}
