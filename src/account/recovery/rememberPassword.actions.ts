import { postRememberPassword } from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { answerOf } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { beginAttempt } from '../login/attempt';
import { codeIdOf } from '../pinCode/pinCode.rules';
import type { LoginParams } from '../scenes';
import { openEmailCode } from './openEmailCode';
import { RememberPasswordTypes, setLoadingState } from './rememberPassword.state';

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
