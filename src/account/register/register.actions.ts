import { type TypedCode, postLogin, postRegister } from '@/api/account.endpoints';
import { type MutationResult, type Failed, isFailed } from '@/api/result';
import { showError, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { stayInSale } from '@/campaigns/blackFriday/blackFriday.actions';
import { formRegister } from '@/ui/forms/rules/account.rules';
import { apiGetCustomerInfo } from '../accessData/accessData.actions';
import { AnswerCode } from '../answerCodes';
import { afterLogin } from '../login/afterLogin.actions';
import { loginDataOf, sendAuthRequest } from '../login/authRequest';
import { closeLogin } from '../login/closeLogin';
import { setLoginEmail, offerConfirmationEmail } from '../login/login.actions';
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

/** Begins a form. The returned function ends it: a guest who hasn't registered goes on buying for the same place. */
export const openRegister = (): AppThunk<() => void> => (dispatch, getState) => {
  const { postalCode } = getState().UserReducer;
  dispatch(clearDataRegister());
  return () => {
    dispatch(clearDataRegister());
    if (!isLoggedIn(getState())) dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  };
};

const formOf = ({ RegisterReducer }: RootState) => String(RegisterReducer.opening);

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
    dispatch(setLoginEmail(email));
  };

/** Once the customer has read why they were refused, the form shows where. */
const explain =
  (failed: Failed): AppThunk =>
  (dispatch) => {
    if (failed.is !== 'refused') return showError(failed);
    const words = errorMessageOf(failed);
    const wrong = fieldsNamedIn(words);
    const showFields = () => void dispatch(registerFailed(wrong.length > 0 ? wrong : undefined));
    AlertManager.singleAlertOneButton('', words, showFields);
  };

/** What the registration needs first, or else why it isn't done. */
const refuse =
  (failed: Failed, { phone, phoneCode, ...sent }: RegisterState, params: LoginParams): AppThunk =>
  (dispatch) => {
    if (failed.is === 'refused' && failed.code === AnswerCode.SMS_CODE) {
      return openCodePin({
        codeId: codeIdOf(failed.outcome),
        sentTo: phone,
        send: (typed) => dispatch(apiPostRegister(params, typed)),
      });
    }
    if (failed.is === 'refused' && failed.code === AnswerCode.UNCONFIRMED) {
      const email = sent.email.trim();
      dispatch(goBackToLogin(email));
      return dispatch(offerConfirmationEmail(failed.outcome, { username: email, phone: '', phoneCode }));
    }
    dispatch(registerFailed());
    dispatch(explain(failed));
  };

/** Sends the registration. Where no answer comes, what was typed logs in if the account was made. */
const create =
  (sent: RegisterState, code: TypedCode): AppThunk<Promise<MutationResult<{ token: string }>>> =>
  async (dispatch, getState) => {
    const busy = setLoadingState;
    const handledCodes = [AnswerCode.SMS_CODE, AnswerCode.UNCONFIRMED];
    const result = await dispatch(sendAuthRequest(formOf, postRegister(code), { busy, handledCodes }));
    // A refusal is believed: mostly there is such an account already, and wrong passwords could lock it.
    if (result.is !== 'networkError' && result.is !== 'serverError') return result;
    const { UserReducer, UserExtraInfoReducer } = getState();
    const { defaultPickupShop } = UserExtraInfoReducer;
    const login = { ...sent, ...UserReducer, defaultPickupShop, username: sent.email.trim(), phone: '' };
    const entry = await dispatch(sendAuthRequest(formOf, postLogin(login), { busy }));
    const data = loginDataOf(entry);
    if (data) return { is: 'done', data };
    return entry.is === 'stale' ? entry : result;
  };

/** Creates the account as it stands in the form. Resolves to true when the customer is in. */
export const apiPostRegister =
  (params: LoginParams, code: TypedCode = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: sent } = getState();
    dispatch(registerStart());
    const result = await dispatch(create(sent, code));
    if (isFailed(result)) dispatch(refuse(result, sent, params));
    if (result.is !== 'done' || !result.data) return false;
    dispatch({ type: RegisterTypes.REGISTER_SUCCESS });
    dispatch(enter(result.data.token, sent, params));
    return true;
  };

/** Registers the customer once the form is right. */
export const register =
  (params: LoginParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { RegisterReducer: form, UserReducer } = getState();
    if (form.isLoading) return;
    const asked = formOf(getState());
    dispatch(setLoadingState(true));
    const errors = await formRegister({ ...form, postalCode: UserReducer.postalCode });
    if (formOf(getState()) !== asked) return;
    dispatch(setLoadingState(false));
    dispatch(registerFailed(errors ?? undefined));
    if (!errors) await dispatch(apiPostRegister(params));
  };
