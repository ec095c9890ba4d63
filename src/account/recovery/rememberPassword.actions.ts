/*
 * Sends the request for a recovery e-mail and turns its result into a scene or a dialog.
 * requestRecoveryEmail is the entry for the form: it validates the address, copies it to the login
 * state and then runs apiPostRememberPassword, which can also be dispatched by itself.
 */
import { isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { formForgottenPassword } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { postRememberPassword } from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import { sendLoginRequest } from '../login/authRequest';
import { setLoginEmail } from '../login/login.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import type { LoginParams } from '../scenes';
import { openEmailSentScene } from './openEmailSentScene';
import { RememberPasswordTypes, rememberPasswordFailed, setLoadingState } from './rememberPassword.state';

/** Requests an e-mail for a forgotten password, and opens the screen about it. */
export const apiPostRememberPassword =
  (params: LoginParams): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(
      sendLoginRequest(postRememberPassword(), { busy: setLoadingState, handledCodes: [AuthResponseCode.EMAIL_CODE] }),
    );
    if (result.is === 'done') return openEmailSentScene(params);
    // The backend reports an e-mail with a code as a refusal. For example, a 400 with the code -9
    // and code_id 8 opens the scene with codeId 8; without a code_id, it falls through to the
    // dialog below.
    const isSent = result.is === 'refused' && result.code === AuthResponseCode.EMAIL_CODE;
    const codeId = isSent && getCodeId(result.body);
    if (codeId) return openEmailSentScene({ ...params, codeId });
    // Carries no payload, so the reducer clears the field errors.
    if (isFailed(result)) dispatch({ type: RememberPasswordTypes.REMEMBER_PASSWORD_FAILED });
    if (isSent) AlertManager.singleAlert(result.message || strings('error.server400'));
    else showError(result);
  };

/** Validates the form, and requests the e-mail for a forgotten password. */
export const requestRecoveryEmail = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { email, isLoading } = getState().RememberPasswordReducer;
  // A second press while a request is pending does nothing.
  if (isLoading) return;
  const errors = formForgottenPassword(email);
  dispatch(rememberPasswordFailed(errors ?? undefined));
  if (errors) return;
  // Has to precede the request, which gets no address as an argument.
  dispatch(setLoginEmail(email.trim()));
  await dispatch(apiPostRememberPassword({}));
};
