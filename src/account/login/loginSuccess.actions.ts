import { isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { resumePendingOrders } from '@/checkout/checkout/pendingOrders.actions';
import { settlePlace } from '@/checkout/deliveryZone/settlePlace.actions';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo } from '../accessData/accessData.actions';
import type { LoginResponse } from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import type { LoginParams } from '../scenes';
import { isLoggedIn } from '../session/session.rules';
import { setUserLogout } from '../session/user.actions';
import { setUserAccessToken } from '../session/user.state';
import { continueAfterLogin } from './afterLogin.actions';
import { getLoginEmail } from './login.rules';
import { setLoginState } from './login.state';
import { forgetOthersPassword, rememberCustomer } from './loginRemember.actions';
import { addPopupLogin } from './popupLogin.actions';

/** Shows the chain's popup if it is due, updates the remembered login, and clears the typed password. */
const finishFormLogin = (): AppThunk => (dispatch, getState) => {
  const { LoginReducer: form } = getState();
  const email = getLoginEmail(form);
  dispatch(addPopupLogin(email || form.phone));
  if (email) dispatch(forgetOthersPassword(email));
  if (form.checkBoxRemember) void dispatch(rememberCustomer(form));
  dispatch(setLoginState({ prop: 'password', value: '' }));
};

/**
 * Shows which account a login link has opened. Anybody can send a link to their own account, and would see what the
 * customer buys there.
 */
const showAccountOfLink = (): AppThunk => (_, getState) => {
  const { emailOriginal, currentPhone } = getState().AccessDataReducer;
  const account = emailOriginal || currentPhone;
  if (!isLoggedIn(getState())) return;
  AlertManager.singleAlert(account ? strings('login.openedByLink', { account }) : strings('login.openedUnknownByLink'));
};

/**
 * Starts the session after a login, and continues what the login has interrupted. With `isByForm`, also updates the
 * remembered login and shows the chain's popup if it is due. Otherwise, shows which account a login link has opened.
 */
export const startSession =
  ({ token, code, message = '' }: LoginResponse, params: LoginParams, isByForm: boolean): AppThunk =>
  (dispatch, getState) => {
    const { id: lastCustomer } = getState().AccessDataReducer;
    if (isLoggedIn(getState())) dispatch(setUserLogout());
    const { AppReducer, UserReducer } = getState();
    // The state doesn't contain the new token yet: pass it to the first requests.
    const session = { accessToken: token, storeCode: UserReducer.storeCode };
    if (isByForm) dispatch(finishFormLogin());
    void dispatch(apiGetCustomerInfo(session)).then(() => {
      const isOther = !lastCustomer || !isSameId(lastCustomer, getState().AccessDataReducer.id);
      if (!isByForm && isOther) dispatch(showAccountOfLink());
      return dispatch(resumePendingOrders());
    });
    void dispatch(apiPostCustomerPushNotification(AppReducer.phoneId, AppReducer.tokenPush, token));
    AnalyticsManager.logEvent(AnalyticsEventType.AnalyticsEventLogin);
    dispatch(setUserAccessToken(token));
    const isOtherPlace = String(code) === AuthResponseCode.OTHER_PLACE;
    void dispatch(settlePlace(isOtherPlace ? message || strings('deliveryZone.alert.body') : ''));
    void dispatch(continueAfterLogin(params));
  };
