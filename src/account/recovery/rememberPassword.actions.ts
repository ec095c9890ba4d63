import { postRememberPassword } from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { answerOf } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { formRememberPassword } from '@/ui/forms/rules/account.rules';
import { beginAttempt } from '../login/attempt';
import { nameCustomer } from '../login/login.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import type { LoginParams } from '../scenes';
import { openEmailCode } from './openEmailCode';
import { RememberPasswordTypes, rememberPasswordFailed, setLoadingState } from './rememberPassword.state';

/** For a customer who has forgotten the password: a code by e-mail logs in as well. */
export const apiPostRememberPassword =
  (params: LoginParams): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const { busy, ifAwaited } = dispatch(beginAttempt());
    return dispatch(
      callApi(postRememberPassword, {
        busy: busy(setLoadingState),
        codes: { '-9': ifAwaited((outcome) => openEmailCode({ ...params, codeId: codeIdOf(outcome) })) },
        onSuccess: ifAwaited(() => openEmailCode(params)),
        onError: ifAwaited((failure) => {
          dispatch({ type: RememberPasswordTypes.REMEMBER_PASSWORD_FAILED });
          // This one has been told already.
          if (answerOf(failure).outcome.error !== 'passwordAlreadyRequested') showFailure(failure);
        }),
        onLost: ifAwaited(showLost),
      }),
    );
  };

/** The same for a customer who types an e-mail address for it. */
export const recoverByEmail = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { email, isLoading } = getState().RememberPasswordReducer;
  if (isLoading) return;
  const errors = formRememberPassword(email);
  dispatch(rememberPasswordFailed(errors ?? undefined));
  if (errors) return;
  dispatch(nameCustomer(email.trim()));
  await dispatch(apiPostRememberPassword({}));
};
