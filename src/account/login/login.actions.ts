import type { Action } from '@reduxjs/toolkit';
import {
  type LoginAnswer,
  type LoginName,
  type TypedCode,
  postLogin,
  postLoginCustomerCheck,
  postLoginEmail,
  postLoginResendEmail,
  postLoginSms,
} from '@/api/account.endpoints';
import type { Id } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import type { Outcome } from '@/api/outcome';
import { type MutationResult, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { formLogin, formLoginPassword } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { AnswerCode } from '../answerCodes';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import { openEmailCode } from '../recovery/openEmailCode';
import type { LoginParams } from '../scenes';
import { loginDataOf, sendLoginRequest } from './authRequest';
import { emailOf, isRemembered } from './login.rules';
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

const handledCodes = Object.values(AnswerCode);

const isUnknown = (outcome: Outcome) => outcome.error === 'invalidUsername';

/** What the backend says, or that something went wrong. */
const messageOf = ({ message }: Outcome) => message || strings('error.server400');

const askForSmsCode =
  (codeId: Id, params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    const { dataLoginCheck, phone } = getState().LoginReducer;
    openCodePin({
      codeId,
      sentTo: dataLoginCheck?.phone || phone,
      send: (code) => dispatch(apiPostLoginSms(params, code)),
    });
  };

/** What a step that doesn't lead on needs first, or else why it doesn't. */
const explain =
  (result: MutationResult<unknown>, params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    if (result.is !== 'refused') return showError(result);
    const { code, outcome } = result;
    const codeId = codeIdOf(outcome);
    if (code === AnswerCode.SMS_CODE) return dispatch(askForSmsCode(codeId, params));
    if (code === AnswerCode.UNCONFIRMED) return dispatch(offerConfirmationEmail(outcome, getState().LoginReducer));
    if (code === AnswerCode.EMAIL_CODE) {
      if (codeId) openEmailCode({ ...params, codeId });
      return AlertManager.singleAlert(messageOf(outcome));
    }
    if (isUnknown(outcome)) return AlertManager.singleAlert(strings('login.error.invalidCredentials'));
    showError(result);
  };

// Who it is

/** Asks the backend who the customer is, and which ways in it offers. Resolves to true when it leads on. */
const checkCustomer =
  (customer: LoginName, params: LoginParams, isAsked: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const check = postLoginCustomerCheck({ ...customer, storeCode: getState().UserReducer.storeCode });
    const result = await dispatch(
      sendLoginRequest(check, { handledCodes, busy: isAsked ? setLoadingState : undefined }),
    );
    // Who isn't known learns it only with the password.
    if (result.is === 'done' || (result.is === 'refused' && isUnknown(result.outcome))) {
      dispatch(loginSuccessCheck((result.is === 'done' && result.data) || {}));
      return true;
    }
    if (isFailed(result)) dispatch({ type: LoginTypes.LOGIN_FAILED_CHECK });
    if (isAsked || result.is === 'refused') dispatch(explain(result, params));
    return false;
  };

/** The first step: the typed e-mail or phone leads to the second. */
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
    const leadsOn = await dispatch(checkCustomer(getState().LoginReducer, params, true));
    if (leadsOn) RouteManager.route(RouteManager.loginPassword, params);
  };

/** The login is for the owner of an e-mail address. */
export const setLoginEmail = (email: string) => setLoginState({ prop: 'username', value: email });

/** Begins anew. A remembered customer goes on to the second step at once, while the backend is asked. */
export const openLogin =
  (params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    dispatch(clearDataLogin());
    const remembered = getState().LoginRememberReducer;
    if (!isRemembered(remembered)) return;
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

/** The device forgets its customer, and the login begins with nobody. */
export const changeUser =
  (params: LoginParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataRememberLogin());
    RouteManager.route(RouteManager.login, { ...params, type: 'replace' });
  };

// The ways in

/** Sends the e-mail again by which a customer confirms the address. */
export const apiPostLoginResendEmail = (customer: LoginName): AppThunk<Promise<unknown>> =>
  mutate(postLoginResendEmail(customer), {
    unverifiable: true,
    topic: 'login e-mail',
    busy: (value) => setLoginState({ prop: 'isLoginPostResendEmail', value }),
  });

/** Who hasn't confirmed the e-mail address yet can have the link once more. */
export const offerConfirmationEmail =
  (outcome: Outcome, customer: LoginName): AppThunk =>
  (dispatch) =>
    AlertManager.singleAlertTwoButtons(
      '',
      messageOf(outcome),
      strings('button.ok'),
      strings('button.send'),
      () => {},
      () => void dispatch(apiPostLoginResendEmail(customer)),
    );

type Way = {
  /** The form's flag while it waits. */
  busy: (on: boolean) => Action;
  types: readonly [success: string, failed: string];
  params: LoginParams;
};

/** Logs in by one of the ways. Resolves to true when the customer is in. */
const logIn =
  (change: Mutation<LoginAnswer>, { busy, types: [success, failed], params }: Way): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(sendLoginRequest(change, { busy, handledCodes }));
    const answer = loginDataOf(result);
    if (answer) {
      dispatch({ type: success });
      dispatch(startSession(answer, params, true));
      return true;
    }
    if (isFailed(result)) dispatch({ type: failed });
    dispatch(explain(result, params));
    return false;
  };

/** With the typed password, or with the one that the fingerprint has opened. */
export const apiPostLogin =
  (params: LoginParams, remembered?: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { LoginReducer, UserReducer, UserExtraInfoReducer } = getState();
    if (LoginReducer.isLoading) return false;
    const login = {
      ...LoginReducer,
      password: remembered ?? LoginReducer.password,
      matched: UserReducer.matched,
      postalCode: UserReducer.postalCode,
      storeCode: UserReducer.storeCode,
      defaultPickupShop: UserExtraInfoReducer.defaultPickupShop,
    };
    const error = formLoginPassword(login);
    if (error) {
      dispatch(loginFailed(error));
      return false;
    }
    dispatch(loginStart());
    const types = [LoginTypes.LOGIN_SUCCESS, LoginTypes.LOGIN_FAILED] as const;
    const isIn = await dispatch(logIn(postLogin(login), { busy: setLoadingState, types, params }));
    if (isIn) dispatch(updateRememberedPassword(login.password, emailOf(login)));
    return isIn;
  };

const byCode = [LoginTypes.LOGIN_SUCCESS_SMS, LoginTypes.LOGIN_FAILED_SMS] as const;

/** With the code of an SMS; without one, the backend sends it. */
export const apiPostLoginSms = (params: LoginParams, code: TypedCode = {}): AppThunk<Promise<boolean>> =>
  logIn(postLoginSms(code), {
    busy: (value) => setLoginState({ prop: 'isLoadingPostLoginSms', value }),
    types: byCode,
    params,
  });

export const apiPostLoginEmail = (params: LoginParams, code: TypedCode): AppThunk<Promise<boolean>> =>
  logIn(postLoginEmail(code), {
    busy: (value) => setLoginState({ prop: 'isLoadingPostLoginEmail', value }),
    types: byCode,
    params,
  });
