import { postLoginToken } from '@/api/account.endpoints';
import { callApi } from '@/api/callApi';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { setUserAccessToken } from '../session/user.state';
import { LoginTypes } from './login.state';

/** Logs in with the one-time token of a link. A refusal says nothing. */
export const apiPostLoginToken =
  (link: { hash: string; user: string }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const failed = () => void dispatch({ type: LoginTypes.LOGIN_FAILED_SMS });
    await dispatch(
      callApi<{ token?: string; code?: string | number }>(
        (onError, onSuccess) => postLoginToken(link, onError, onSuccess),
        {
          onSuccess: ({ token, code }) => {
            if (!token) return failed();
            dispatch({ type: LoginTypes.LOGIN_SUCCESS_SMS });
            const { AppReducer, UserReducer } = getState();
            void dispatch(apiPostCustomerPushNotification(AppReducer.phoneId, AppReducer.tokenPush, token));
            AnalyticsManager.logEvent(AnalyticsEventType.AnalyticsEventLogin);
            dispatch(setUserAccessToken(token));
            if (String(code) === '0') {
              void dispatch(apiGetCustomerExtraInfo({ accessToken: token, storeCode: UserReducer.storeCode }));
            }
            RouteManager.route(RouteManager.drawer, { type: 'reset' });
          },
          onError: failed,
        },
      ),
    );
  };
