import { postLoginToken } from '@/api/account.endpoints';
import { callApi } from '@/api/callApi';
import type { AppThunk } from '@/app/store';
import { beginLink } from './attempt';
import { LoginTypes } from './login.state';
import { type LoginAnswer, enter } from './loginSuccess.actions';

/** Logs in with the one-time token of a link. A refusal says nothing. */
export const apiPostLoginToken =
  (link: { hash: string; user: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const failed = () => void dispatch({ type: LoginTypes.LOGIN_FAILED_SMS });
    const isAwaited = dispatch(beginLink());
    const answered = (answer: LoginAnswer) => {
      if (!isAwaited()) return;
      if (!answer.token) return failed();
      dispatch({ type: LoginTypes.LOGIN_SUCCESS_SMS });
      dispatch(enter(answer, {}, false));
    };
    await dispatch(
      callApi<LoginAnswer>((onError, onSuccess) => postLoginToken(link, onError, onSuccess), {
        onSuccess: answered,
        // The customer is in; the account buys for another postal code.
        codes: { '-4': answered },
        onError: failed,
      }),
    );
  };
