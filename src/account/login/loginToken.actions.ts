import { postLoginToken } from '@/api/account.endpoints';
import { isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { isLoggedIn } from '../session/session.rules';
import { loginDataOf, sendAuthRequest } from './authRequest';
import { LoginTypes, setLoginState } from './login.state';
import { startSession } from './loginSuccess.actions';

/** A link logs in unless another was opened after it, or somebody has logged in or out meanwhile. */
const linkOf = ({ LoginReducer, UserReducer }: RootState) => `${LoginReducer.linkHash} ${UserReducer.accessToken}`;

type LoginLink = { hash: string; user: string };

/** Logs in with the one-time token of a link. A refusal says nothing. */
export const apiPostLoginToken =
  (link: LoginLink): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setLoginState({ prop: 'linkHash', value: link.hash }));
    const result = await dispatch(sendAuthRequest(linkOf, postLoginToken(link)));
    if (result.is === 'stale') return;
    const answer = loginDataOf(result);
    dispatch({ type: answer ? LoginTypes.LOGIN_SUCCESS_SMS : LoginTypes.LOGIN_FAILED_SMS });
    if (answer) dispatch(startSession(answer, {}, false));
  };

/** Anybody can send somebody a link into their own account: who is signed in as another customer is asked first. */
export const openLoginLink =
  (link: LoginLink): AppThunk =>
  (dispatch, getState) => {
    const logIn = () => void dispatch(apiPostLoginToken(link));
    const isOwn = link.user !== '' && isSameId(link.user, getState().AccessDataReducer.id);
    if (isOwn || !isLoggedIn(getState())) return logIn();
    AlertManager.singleAlertTwoButtons(
      '',
      strings('login.changeByLink'),
      strings('button.cancel'),
      strings('button.accept'),
      () => {},
      logIn,
    );
  };
