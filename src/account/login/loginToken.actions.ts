import { postLoginToken } from '@/api/account.endpoints';
import type { AppThunk, RootState } from '@/app/store';
import { entryIn, sendFor } from './attempt';
import { LoginTypes, setLoginState } from './login.state';
import { enter } from './loginSuccess.actions';

/** A link logs in unless another was opened after it, or somebody has logged in or out meanwhile. */
const linkOf = ({ LoginReducer, UserReducer }: RootState) => `${LoginReducer.linkHash} ${UserReducer.accessToken}`;

/** Logs in with the one-time token of a link. A refusal says nothing. */
export const apiPostLoginToken =
  (link: { hash: string; user: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setLoginState({ prop: 'linkHash', value: link.hash }));
    const result = await dispatch(sendFor(linkOf, postLoginToken(link)));
    if (result.is === 'late') return;
    const answer = entryIn(result);
    dispatch({ type: answer ? LoginTypes.LOGIN_SUCCESS_SMS : LoginTypes.LOGIN_FAILED_SMS });
    if (answer) dispatch(enter(answer, {}, false));
  };
