import { isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { postLoginToken } from '../account.endpoints';
import { isLoggedIn } from '../session/session.rules';
import { loginDataOf, sendAuthRequest } from './authRequest';
import { LoginTypes, setLoginState } from './login.state';
import { startSession } from './loginSuccess.actions';

/** Identifies the opened login link and the customer. If one of them changes, the link's response is stale. */
const getLoginLinkId = ({ LoginReducer, UserReducer }: RootState) =>
  `${LoginReducer.linkHash} ${UserReducer.accessToken}`;

type LoginLink = { hash: string; user: string };

/** Logs in with the one-time token of a link. Shows no error. */
export const apiPostLoginToken =
  (link: LoginLink): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setLoginState({ prop: 'linkHash', value: link.hash }));
    const result = await dispatch(sendAuthRequest(getLoginLinkId, postLoginToken(link)));
    if (result.is === 'stale') return;
    const data = loginDataOf(result);
    dispatch({ type: data ? LoginTypes.LOGIN_SUCCESS_SMS : LoginTypes.LOGIN_FAILED_SMS });
    if (data) dispatch(startSession(data, {}, false));
  };

/** Opens the home, unless it is visible: opening it again would refetch its data. */
function showHome() {
  if (RouteManager.currentScene() !== RouteManager.home) RouteManager.route(RouteManager.drawer);
}

/**
 * Opens the home, and logs in with a link. Customers who are logged in with another account confirm first: a stranger's
 * link would log them in to the stranger's account.
 */
export const openLoginLink =
  (link: LoginLink): AppThunk =>
  (dispatch, getState) => {
    const logIn = () => {
      showHome();
      void dispatch(apiPostLoginToken(link));
    };
    const isOwn = link.user !== '' && isSameId(link.user, getState().AccessDataReducer.id);
    if (isOwn || !isLoggedIn(getState())) return logIn();
    AlertManager.confirm('', strings('login.changeByLink'), logIn);
  };
