import type { Action } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import type { StatusBody } from '@/api/statusBody';
import { type MutationResult, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { formLogin, formLoginPassword } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import {
  type LoginResponse,
  type LoginName,
  type TypedCode,
  postLogin,
  postLoginCustomerCheck,
  postLoginEmail,
  postLoginResendEmail,
  postLoginSms,
} from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import { openCodePin } from '../pinCode/pinCode.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import { openEmailSentScene } from '../recovery/openEmailSentScene';
import type { LoginParams } from '../scenes';
import { addLaterTarget } from './addLaterTarget';
import { loginDataOf, sendLoginRequest } from './authRequest';
import { getLoginEmail, hasRememberedLogin } from './login.rules';
import {
  LoginTypes,
  clearDataLogin,
  loginFailed,
  loginStart,
  loginSuccessCheck,
  setLoadingState,
  setLoginState,
} from './login.state';
import { updateRememberedPassword } from './loginRemember.actions';
import { clearDataRememberLogin } from './loginRemember.state';
import { startSession } from './loginSuccess.actions';

const handledCodes = Object.values(AuthResponseCode);

const isUnknownCustomer = (body: StatusBody) => body.error === 'invalidUsername';

/** Returns the backend's message, or a general error. */
const messageOrDefault = ({ message }: StatusBody) => message || strings('error.server400');

const askForSmsCode =
  (codeId: Id, params: LoginParams, password?: string): AppThunk =>
  (dispatch, getState) => {
    const { dataLoginCheck, phone } = getState().LoginReducer;
    openCodePin({
      codeId,
      sentTo: dataLoginCheck?.phone || phone,
      send: (code) => dispatch(apiPostLoginSms(params, code, password)),
    });
  };

/**
 * Opens the step that the backend requires first, such as a code, or shows why the request failed. If it requires a code
 * after a `password`, the password is right.
 */
const handleFailure =
  (result: MutationResult<unknown>, params: LoginParams, password?: string): AppThunk =>
  (dispatch, getState) => {
    if (result.is !== 'refused') return showError(result);
    const { code, body } = result;
    const codeId = getCodeId(body);
    if (code === AuthResponseCode.SMS_CODE) return dispatch(askForSmsCode(codeId, params, password));
    if (code === AuthResponseCode.UNCONFIRMED) return dispatch(offerConfirmationEmail(body, getState().LoginReducer));
    if (code === AuthResponseCode.EMAIL_CODE) {
      if (codeId) openEmailSentScene({ ...params, codeId });
      return AlertManager.singleAlert(messageOrDefault(body));
    }
    if (isUnknownCustomer(body)) return AlertManager.singleAlert(strings('login.error.invalidCredentials'));
    showError(result);
  };

// First step: e-mail address or phone

/**
 * Asks the backend which ways to log in the customer has. Resolves to true if the login can continue. `isSubmitted` is
 * false for a check in the background.
 */
const checkCustomer =
  (customer: LoginName, params: LoginParams, isSubmitted: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(
      sendLoginRequest(postLoginCustomerCheck(customer), {
        handledCodes,
        busy: isSubmitted ? setLoadingState : undefined,
      }),
    );
    // Unknown customers continue, too: the login doesn't reveal whether an account exists.
    if (result.is === 'done' || (result.is === 'refused' && isUnknownCustomer(result.body))) {
      dispatch(loginSuccessCheck((result.is === 'done' && result.data) || {}));
      return true;
    }
    if (isFailed(result)) dispatch({ type: LoginTypes.LOGIN_FAILED_CHECK });
    if (isSubmitted || result.is === 'refused') dispatch(handleFailure(result, params));
    return false;
  };

/** Checks the typed e-mail address or phone number, and opens the second step. */
export const apiPostLoginCustomerCheck =
  (params: LoginParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().LoginReducer.isLoading) return;
    dispatch(setLoginState({ prop: 'username', value: getState().LoginReducer.username.trim() }));
    dispatch(setLoadingState(true));
    const error = await formLogin(getState().LoginReducer);
    if (error) {
      dispatch(setLoadingState(false));
      dispatch(loginFailed(error));
      return;
    }
    dispatch(loginStart());
    const canContinue = await dispatch(checkCustomer(getState().LoginReducer, params, true));
    if (canContinue) RouteManager.route(RouteManager.loginPassword, params);
  };

export const setLoginEmail = (email: string) => setLoginState({ prop: 'username', value: email });

/** Resets the login. For a remembered customer, opens the second step at once, and runs the first in the background. */
export const initLogin =
  (params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    dispatch(clearDataLogin());
    const remembered = getState().LoginRememberReducer;
    if (!hasRememberedLogin(remembered)) return;
    const { usernameRememberLogin: username, phoneRememberLogin: phone } = remembered;
    const phoneCode = remembered.codePhoneRememberLogin || 'ES';
    if (username) dispatch(setLoginEmail(username));
    else {
      dispatch(setLoginState({ prop: 'phone', value: phone }));
      dispatch(setLoginState({ prop: 'phoneCode', value: phoneCode }));
    }
    void dispatch(checkCustomer({ username, phone, phoneCode }, params, false));
    RouteManager.route(RouteManager.loginPassword, { ...params, type: 'replace' });
  };

/** Forgets the remembered customer, and opens the first step. */
export const switchAccount =
  (params: LoginParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataRememberLogin());
    RouteManager.route(RouteManager.login, { ...params, type: 'replace' });
  };

/** Makes pending requests stale, so that the customer can try again at once. Call it when the second step closes. */
export const abandonLoginRequests = (): AppThunk => (dispatch, getState) =>
  void dispatch(setLoginState({ prop: 'opening', value: getState().LoginReducer.opening + 1 }));

// Second step: password or code

/** Sends the e-mail with the confirmation link again. */
export const apiPostLoginResendEmail = (customer: LoginName): AppThunk<Promise<unknown>> =>
  mutate(postLoginResendEmail(customer), {
    unverifiable: true,
    topic: 'login e-mail',
    busy: (value) => setLoginState({ prop: 'isLoginPostResendEmail', value }),
  });

/** Shows that the e-mail address isn't confirmed, and offers to send the link again. */
export const offerConfirmationEmail =
  (body: StatusBody, customer: LoginName): AppThunk =>
  (dispatch) =>
    AlertManager.singleAlertTwoButtons(
      '',
      messageOrDefault(body),
      strings('button.ok'),
      strings('button.send'),
      () => {},
      () => void dispatch(apiPostLoginResendEmail(customer)),
    );

type LoginOptions = {
  /** Sets the form's busy flag. */
  busy: (on: boolean) => Action;
  types: readonly [success: string, failed: string];
  params: LoginParams;
  /** Updates the remembered password if the login succeeds. */
  password?: string;
};

/** Sends a login request, and starts the session. Resolves to true if it succeeded. */
const logIn =
  (
    change: Mutation<LoginResponse>,
    { busy, types: [success, failed], params, password }: LoginOptions,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const result = await dispatch(sendLoginRequest(change, { busy, handledCodes }));
    const data = loginDataOf(result);
    if (data) {
      dispatch({ type: success });
      if (password) dispatch(updateRememberedPassword(password, getLoginEmail(getState().LoginReducer)));
      dispatch(startSession(data, dispatch(addLaterTarget(params)), true));
      return true;
    }
    if (isFailed(result)) dispatch({ type: failed });
    dispatch(handleFailure(result, params, password));
    return false;
  };

/** Logs in with the password in the form, or with the `remembered` one. */
export const apiPostLogin =
  (params: LoginParams, remembered?: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { LoginReducer } = getState();
    if (LoginReducer.isLoading) return false;
    const login = { ...LoginReducer, password: remembered ?? LoginReducer.password };
    const error = formLoginPassword(login);
    if (error) {
      dispatch(loginFailed(error));
      return false;
    }
    dispatch(loginStart());
    const types = [LoginTypes.LOGIN_SUCCESS, LoginTypes.LOGIN_FAILED] as const;
    return dispatch(logIn(postLogin(login), { busy: setLoadingState, types, params, password: login.password }));
  };

const codeLoginActionTypes = [LoginTypes.LOGIN_SUCCESS_SMS, LoginTypes.LOGIN_FAILED_SMS] as const;

/** Logs in with the code of an SMS. Without a code, requests one. `password` is the one that was accepted before it. */
export const apiPostLoginSms = (
  params: LoginParams,
  code: TypedCode = {},
  password?: string,
): AppThunk<Promise<boolean>> =>
  logIn(postLoginSms(code), {
    busy: (value) => setLoginState({ prop: 'isLoadingPostLoginSms', value }),
    types: codeLoginActionTypes,
    params,
    password,
  });

/** Logs in with the code of an e-mail. */
export const apiPostLoginEmail = (params: LoginParams, code: TypedCode): AppThunk<Promise<boolean>> =>
  logIn(postLoginEmail(code), {
    busy: (value) => setLoginState({ prop: 'isLoadingPostLoginEmail', value }),
    types: codeLoginActionTypes,
    params,
  });
