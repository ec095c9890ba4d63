import { getReopeningParams } from '@/app/router/navigation';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import type { LoginParams } from '../scenes';
import { continueAfterLogin } from './afterLogin.actions';
import { loginParamsOf } from './loginParamsOf';

/**
 * Returns the parameters with which the app continues after a login. If a push message or a link has opened the login
 * again meanwhile, the app also continues to its scene. `first` is what the login has interrupted.
 */
export const addLaterTarget =
  (params: LoginParams, first = continueAfterLogin(params)): AppThunk<LoginParams> =>
  (dispatch) => {
    const later = loginParamsOf(getReopeningParams(RouteManager.authScene) ?? {});
    if (Object.keys(later).length === 0) return params;
    const goOn = () => {
      dispatch(first);
      dispatch(continueAfterLogin(later));
    };
    return { goOn };
  };
