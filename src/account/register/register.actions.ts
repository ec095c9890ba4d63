import { type TypedCode, postRegister } from '@/api/account.endpoints';
import { callApi, showLost, wordsOf } from '@/api/callApi';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { stayInSale } from '@/campaigns/blackFriday/blackFriday.actions';
import { formRegister } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo } from '../accessData/accessData.actions';
import { afterLogin } from '../login/afterLogin.actions';
import { newAttempt } from '../login/attempt';
import { closeLogin } from '../login/closeLogin';
import { nameCustomer, offerLink } from '../login/login.actions';
import { rememberCustomer } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import type { AddressRegisterParams, LoginParams } from '../scenes';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { isLoggedIn, ownPostcode } from '../session/session.rules';
import { setUserAccessToken, setUserData, setUserDataProps } from '../session/user.state';
import { fieldsNamedIn } from './register.rules';
import {
  type RegisterState,
  RegisterTypes,
  clearDataRegister,
  registerFailed,
  registerStart,
  setLoadingState,
  typeRegister,
} from './register.state';

let openForm = {};

/** The form is empty, and whatever was asked for before counts for nothing. */
const renewForm = (): AppThunk => (dispatch) => {
  openForm = {};
  dispatch(clearDataRegister());
};

/** Begins a form. The returned function ends it: a guest who hasn't registered goes on buying for the same place. */
export const openRegister = (): AppThunk<() => void> => (dispatch, getState) => {
  const { postalCode } = getState().UserReducer;
  dispatch(renewForm());
  return () => {
    dispatch(renewForm());
    if (!isLoggedIn(getState())) dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  };
};

const beginAttempt = () => {
  const form = openForm;
  return newAttempt(() => form === openForm);
};

const openAddress = (address: AddressRegisterParams) => () => {
  closeLogin();
  RouteManager.route(RouteManager.addressRegister, address);
};

/** The account is there: its owner is logged in and goes on with what the login interrupted, or else to the address. */
const enter =
  (token: string, sent: RegisterState, params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    const { AppReducer, UserReducer } = getState();
    const session = { accessToken: token, storeCode: UserReducer.storeCode };
    const { ANNIVERSARY2020 } = typeRegister;
    const address = {
      nameRegister: sent.name.trim(),
      surnameRegister: sent.surname.trim(),
      phoneRegister: sent.phone.trim(),
      postalCodeValueRegister: ownPostcode(getState()),
    };
    dispatch(setUserData({ ...sent, postalCode: UserReducer.postalCode }));
    void dispatch(apiPostCustomerPushNotification(AppReducer.phoneId, AppReducer.tokenPush, token));
    dispatch(setUserAccessToken(token));
    void dispatch(apiGetCustomerInfo(session));
    if (!dispatch(stayInSale())) void dispatch(apiGetCustomerExtraInfo(session));
    if (sent.checkBoxRemember) void dispatch(rememberCustomer({ ...sent, username: sent.email.trim() }));
    AnalyticsManager.logEvent(
      params.typeOfRegister === ANNIVERSARY2020
        ? AnalyticsEventType.AnalyticsEventSignUpAnniversary2020
        : AnalyticsEventType.AnalyticsEventSignUp,
    );
    void dispatch(afterLogin(params, openAddress(address)));
  };

/** The login waits for a customer who has an account already. */
const goBackToLogin =
  (email: string): AppThunk =>
  (dispatch) => {
    if (RouteManager.sceneBeneath() === RouteManager.codePin) RouteManager.pop();
    RouteManager.popTo(RouteManager.login);
    dispatch(nameCustomer(email));
  };

/** Once the customer has read why they were refused, the form shows where. */
const markFields =
  (words: string): AppThunk =>
  (dispatch) => {
    const wrong = fieldsNamedIn(words);
    if (wrong.length > 0) dispatch(registerFailed(wrong));
  };

/** Creates the account as it stands in the form. Resolves to true when the customer is in. */
export const apiPostRegister =
  (params: LoginParams, code: TypedCode = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: sent } = getState();
    const { busy, ifAwaited } = beginAttempt();
    let isIn = false;
    dispatch(registerStart());
    await dispatch(
      callApi((onError, onSuccess) => postRegister(code, onError, onSuccess), {
        busy: busy(setLoadingState),
        onSuccess: ifAwaited(({ token }) => {
          dispatch({ type: RegisterTypes.REGISTER_SUCCESS });
          dispatch(enter(token, sent, params));
          isIn = true;
        }),
        codes: {
          '-2': ifAwaited((outcome) =>
            openCodePin({
              codeId: codeIdOf(outcome),
              sentTo: sent.phone,
              send: (typed) => dispatch(apiPostRegister(params, typed)),
            }),
          ),
          '-3': ifAwaited((outcome) => {
            const email = sent.email.trim();
            dispatch(goBackToLogin(email));
            dispatch(offerLink(outcome, { username: email, phone: '', phoneCode: sent.phoneCode }));
          }),
        },
        onError: ifAwaited((failure) => {
          const words = wordsOf(failure) ?? '';
          const showFields = () => dispatch(markFields(words));
          dispatch(registerFailed());
          AlertManager.singleAlertOneButton('', words || strings('error.server400'), ifAwaited(showFields));
        }),
        onLost: ifAwaited(showLost),
      }),
    );
    return isIn;
  };

/** Registers the customer once the form is right. */
export const register =
  (params: LoginParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: form, UserReducer } = getState();
    if (form.isLoading) return;
    const { busy, isAwaited } = beginAttempt();
    dispatch(setLoadingState(true));
    const errors = await formRegister({ ...form, postalCode: UserReducer.postalCode });
    dispatch(busy(setLoadingState)(false));
    if (!isAwaited()) return;
    dispatch(registerFailed(errors ?? undefined));
    if (!errors) await dispatch(apiPostRegister(params));
  };
