import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { successMessageOf } from './outcome';
import { type MutationResult, type Failed, type Refused, isFailed } from './result';

/** Until the app is open, the gate says what is wrong; what still is afterwards is told by the next request. */
const isOpen = () => (RouteManager.currentScene() ?? RouteManager.app) !== RouteManager.app;

let expiredShown = false;

/** The customer reads that the session has ended. Whatever else failed with it needs no words of its own. */
export const isExpiredDialogOpen = (): boolean => expiredShown;

export function tellSessionExpired(): void {
  if (expiredShown || !isOpen()) return;
  expiredShown = true;
  AlertManager.singleAlertOneButton(strings('login.sessionExpireTitle'), strings('login.sessionExpireMessage'), () => {
    expiredShown = false;
    RouteManager.route(RouteManager.user, { logout: true });
  });
}

export const isUnauthorized = (result: MutationResult<unknown>): boolean =>
  result.is === 'refused' && result.status === 401;

/** The backend said no to what was asked for, and not only to the session. */
export const isRefusal = (result: MutationResult<unknown>): result is Refused =>
  result.is === 'refused' && !isUnauthorized(result);

/** The customer should hear that the session has ended: who deletes their account just now has ended it themselves. */
export const hasExpiredUnasked = (result: MutationResult<unknown>, { DeleteAccountReducer }: RootState): boolean =>
  isUnauthorized(result) && !DeleteAccountReducer.isLoading;

/** The backend's own words to the customer, if it has any. */
export function backendsWords({ code, message, outcome }: Refused): string {
  if (outcome.error === 'passwordAlreadyRequested') return strings('rememberPassword.passwordAlreadyRequested');
  return code === '-1' ? message : '';
}

/** What the customer reads of a request that was not done. */
export function errorMessageOf(failed: Failed): string {
  if (failed.is === 'networkError') return failed.message ?? strings('error.networkError');
  if (failed.is === 'serverError') return strings('error.server500');
  return backendsWords(failed) || strings('error.server400');
}

/** For a page that says itself that it has nothing to show: only the backend can say more. */
export function showBackendMessage(failed: Failed): void {
  const words = failed.is === 'refused' && backendsWords(failed);
  if (words) AlertManager.singleAlert(words);
}

/** Tells what the customer has asked for and didn't get. `ask` and `mutate` do it by themselves, unless told otherwise. */
export function showError(result: MutationResult<unknown>): void {
  if (!isFailed(result)) return;
  if (isUnauthorized(result)) return tellSessionExpired();
  if (expiredShown || (result.is === 'serverError' && !isOpen())) return;
  AlertManager.singleAlert(errorMessageOf(result));
}

/** The same, where all that the backend says is meant for the customer, whatever its code. */
export function showErrorVerbatim(result: MutationResult<unknown>): void {
  const words = isRefusal(result) && result.message;
  if (words) AlertManager.singleAlert(words);
  else showError(result);
}

/** Tells what the backend says to a change that was done, if anything. */
export function showSuccessMessage(answer: unknown): void {
  const words = successMessageOf(answer);
  if (words) AlertManager.singleAlert(words);
}
