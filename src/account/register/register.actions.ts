import { type MutationResult, type Failed, hasNoResponse, isFailed } from '@/api/result';
import { showError, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { settlePlace } from '@/checkout/deliveryZone/settlePlace.actions';
import { offerPickupShops } from '@/checkout/postalCode/postalCode.actions';
import { formRegister } from '@/ui/forms/rules/account.rules';
import { addForeignPrefix } from '@/ui/forms/rules/phones';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo } from '../accessData/accessData.actions';
import { type TypedCode, postLogin, postRegister } from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import { addLaterTarget } from '../login/addLaterTarget';
import { continueAfterLogin } from '../login/afterLogin.actions';
import { loginDataOf, sendAuthRequest } from '../login/authRequest';
import { closeLogin } from '../login/closeLogin';
import { setLoginEmail, offerConfirmationEmail } from '../login/login.actions';
import { rememberCustomer } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import type { AddressRegisterParams, LoginParams } from '../scenes';
import { setOwnPostcode, setShoppingPlace } from '../session/place.actions';
import { getPlaceInStore } from '../session/place.rules';
import { isInSpecialStore, isLoggedIn, selectOwnPostcode } from '../session/session.rules';
import { setUserAccessToken, setUserData } from '../session/user.state';
import { findFieldsInMessage, selectFixedPostcode, selectFormPostcode, selectKnownPostcode } from './register.rules';
import {
  type RegisterState,
  RegisterTypes,
  clearDataRegister,
  registerFailed,
  registerStart,
  setLoadingState,
  setRegisterState,
  typeRegister,
} from './register.state';

/** Resets the form, and fills in the postal code if the app knows it. */
export const initRegisterForm = (): AppThunk => (dispatch, getState) => {
  dispatch(clearDataRegister());
  dispatch(setRegisterState({ prop: 'postalCode', value: selectKnownPostcode(getState()) }));
};

const getRegisterFormId = ({ RegisterReducer }: RootState) => String(RegisterReducer.opening);

const openAddressForm =
  (address: AddressRegisterParams, phoneCode: string): AppThunk<Promise<void>> =>
  async () => {
    const phoneRegister = await addForeignPrefix(address.phoneRegister, phoneCode);
    closeLogin();
    // A guest can open the login from this page. It would ask for the postal code again.
    if (RouteManager.currentScene() === RouteManager.postalCode) RouteManager.pop();
    RouteManager.route(RouteManager.addressRegister, { ...address, phoneRegister });
  };

/** Forgets where the previous customer shopped. In a special store, `settlePlace` replaces the place. */
const forgetOthersPlace = (): AppThunk => (dispatch, getState) => {
  const { hasOthersPlace, storeCode } = getState().UserReducer;
  if (hasOthersPlace && !isInSpecialStore(getState())) dispatch(setShoppingPlace(getPlaceInStore('', storeCode)));
};

/** Starts the session of a new customer. Continues what the login has interrupted, or else asks for an address. */
const startNewCustomerSession =
  (token: string, sent: RegisterState, params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    dispatch(forgetOthersPlace());
    if (!selectFixedPostcode(getState())) dispatch(setOwnPostcode(sent.postalCode.trim()));
    const { AppReducer, UserReducer } = getState();
    const session = { accessToken: token, storeCode: UserReducer.storeCode };
    const { ANNIVERSARY2020 } = typeRegister;
    const address = {
      nameRegister: sent.name.trim(),
      surnameRegister: sent.surname.trim(),
      phoneRegister: sent.phone.trim(),
      postalCodeValueRegister: selectOwnPostcode(getState()),
    };
    dispatch(setUserData({ ...sent, postalCode: UserReducer.postalCode }));
    void dispatch(apiPostCustomerPushNotification(AppReducer.phoneId, AppReducer.tokenPush, token));
    dispatch(setUserAccessToken(token));
    void dispatch(apiGetCustomerInfo(session));
    void dispatch(settlePlace()).then(() => dispatch(offerPickupShops()));
    if (sent.checkBoxRemember) void dispatch(rememberCustomer({ ...sent, username: sent.email.trim() }));
    AnalyticsManager.logEvent(
      params.typeOfRegister === ANNIVERSARY2020
        ? AnalyticsEventType.AnalyticsEventSignUpAnniversary2020
        : AnalyticsEventType.AnalyticsEventSignUp,
    );
    const askForAddress = openAddressForm(address, sent.phoneCode);
    const next = dispatch(addLaterTarget(params, continueAfterLogin(params, askForAddress)));
    void dispatch(continueAfterLogin(next, askForAddress));
  };

/** Returns to the login with the e-mail address filled in. */
const goBackToLogin =
  (email: string): AppThunk =>
  (dispatch) => {
    if (RouteManager.sceneBehindLightBox() === RouteManager.codePin) RouteManager.pop();
    RouteManager.popTo(RouteManager.login);
    dispatch(setLoginEmail(email));
  };

/** Shows the error. After it is closed, marks the fields that it names. */
const showFailure =
  (failed: Failed): AppThunk =>
  (dispatch) => {
    if (failed.is !== 'refused') return showError(failed);
    const message = errorMessageOf(failed);
    const errors = findFieldsInMessage(message);
    const showFields = () => void dispatch(registerFailed(errors.length > 0 ? errors : undefined));
    AlertManager.singleAlertOneButton('', message, showFields);
  };

/** Opens the step that the backend requires first, such as a code, or shows why the registration failed. */
const handleFailure =
  (failed: Failed, { phone, phoneCode, ...sent }: RegisterState, params: LoginParams): AppThunk =>
  (dispatch) => {
    if (failed.is === 'refused' && failed.code === AuthResponseCode.SMS_CODE) {
      return openCodePin({
        codeId: getCodeId(failed.body),
        sentTo: phone,
        send: (typed) => dispatch(apiPostRegister(params, typed)),
      });
    }
    if (failed.is === 'refused' && failed.code === AuthResponseCode.UNCONFIRMED) {
      const email = sent.email.trim();
      dispatch(goBackToLogin(email));
      return dispatch(offerConfirmationEmail(failed.body, { username: email, phone: '', phoneCode }));
    }
    dispatch(registerFailed());
    dispatch(showFailure(failed));
  };

/**
 * Sends the registration. Without a usable response, logs in with the typed data to find out whether the account
 * exists. The result counts even if the form is closed meanwhile.
 */
const createAccount =
  (sent: RegisterState, code: TypedCode): AppThunk<Promise<MutationResult<{ token: string }>>> =>
  async (dispatch, getState) => {
    const formId = getRegisterFormId(getState());
    const handledCodes = [AuthResponseCode.SMS_CODE, AuthResponseCode.UNCONFIRMED];
    const result = await dispatch(sendAuthRequest(() => formId, postRegister(code), { handledCodes }));
    // After a refusal, don't try to log in: the account probably existed before, and wrong passwords could lock it.
    if (!hasNoResponse(result)) return result;
    const credentials = { ...sent, username: sent.email.trim(), phone: '' };
    const data = loginDataOf(await dispatch(sendAuthRequest(() => formId, postLogin(credentials))));
    return data ? { is: 'done', data } : result;
  };

/** Returns true on the form, and on the form for its one-time code. */
const isRegisterShown = () => {
  const scene = RouteManager.sceneBehindLightBox();
  return scene === RouteManager.register || scene === RouteManager.codePin;
};

/** Offers to log in with the new account, because the customer has left the form before the response arrived. */
const offerSession =
  (email: string, startSession: () => void): AppThunk =>
  (_, getState) => {
    if (isLoggedIn(getState())) return;
    const message = strings('register.createdMeanwhile', { email });
    AlertManager.confirm('', message, () => !isLoggedIn(getState()) && startSession(), strings('title.login'));
  };

/** Creates the account with the data in the form. Resolves to true if the customer is logged in. */
export const apiPostRegister =
  (params: LoginParams, code: TypedCode = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: sent } = getState();
    const isSameForm = () => getState().RegisterReducer.opening === sent.opening;
    dispatch(registerStart());
    dispatch(setLoadingState(true));
    const result = await dispatch(createAccount(sent, code));
    if (isSameForm()) dispatch(setLoadingState(false));
    if (result.is === 'done' && result.data) {
      const { token } = result.data;
      const startSession = () => dispatch(startNewCustomerSession(token, sent, params));
      if (isSameForm() && isRegisterShown()) {
        dispatch({ type: RegisterTypes.REGISTER_SUCCESS });
        startSession();
        return true;
      }
      dispatch(offerSession(sent.email.trim(), startSession));
    } else if (isSameForm() && isFailed(result)) dispatch(handleFailure(result, sent, params));
    return false;
  };

/** Validates and sends the form. */
export const register =
  (params: LoginParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: form } = getState();
    if (form.isLoading) return;
    const subject = getRegisterFormId(getState());
    dispatch(setLoadingState(true));
    const errors = await formRegister({ ...form, postalCode: selectFormPostcode(getState()) });
    if (getRegisterFormId(getState()) !== subject) return;
    dispatch(setLoadingState(false));
    dispatch(registerFailed(errors ?? undefined));
    if (!errors) await dispatch(apiPostRegister(params));
  };
