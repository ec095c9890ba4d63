import { postLoginToken } from '@/api/account.endpoints';
import { callApi } from '@/api/callApi';
import type { AppThunk } from '@/app/store';
import { LoginTypes } from './login.state';
import { type LoginAnswer, enter } from './loginSuccess.actions';

/** Logs in with the one-time token of a link. A refusal says nothing. */
export const apiPostLoginToken =
  (link: { hash: string; user: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const failed = () => void dispatch({ type: LoginTypes.LOGIN_FAILED_SMS });
    await dispatch(
      callApi<LoginAnswer>((onError, onSuccess) => postLoginToken(link, onError, onSuccess), {
        onSuccess: (answer) => {
          if (!answer.token) return failed();
          dispatch({ type: LoginTypes.LOGIN_SUCCESS_SMS });
          dispatch(enter(answer, {}, false));
        },
        onError: failed,
      }),
    );
  };
