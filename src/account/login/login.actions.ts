import type { Action } from '@reduxjs/toolkit';
import {
  type LoginName,
  type TypedCode,
  postLogin,
  postLoginCustomerCheck,
  postLoginEmail,
  postLoginResendEmail,
  postLoginSms,
} from '@/api/account.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import type { SentRequest } from '@/api/endpoint';
import { type Failure, type OnError, type OnSuccess, type Outcome, answerOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { formLogin, formLoginPassword } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import { openEmailCode } from '../recovery/openEmailCode';
import type { LoginParams } from '../scenes';
import { beginAttempt, beginLogin } from './attempt';
import { isRemembered } from './login.rules';
import {
  LoginTypes,
  clearDataLogin,
  loginFailed,
  loginStart,
  loginSuccessCheck,
  setLoadingState,
  setLoginState,
} from './login.state';
import { clearDataRememberLogin } from './loginRemember.state';
import { type LoginAnswer, enter } from './loginSuccess.actions';

// Who it is

/** Asks the backend who the customer is, and which ways in it offers. Resolves to true when it leads on. */
const checkCustomer =
  (isAsked: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const customer = { ...getState().LoginReducer, storeCode: getState().UserReducer.storeCode };
    const { busy, ifAwaited, isAwaited } = dispatch(beginAttempt());
    const isDone = await dispatch(
      callApi((onError, onSuccess) => postLoginCustomerCheck(customer, onError, onSuccess), {
        busy: isAsked ? busy(setLoadingState) : undefined,
        onSuccess: ifAwaited((answer) => void dispatch(loginSuccessCheck(answer))),
        onError: ifAwaited((failure) => {
          dispatch({ type: LoginTypes.LOGIN_FAILED_CHECK });
          showFailure(failure);
        }),
        onLost: isAsked ? ifAwaited(showLost) : undefined,
      }),
    );
    return isDone && isAwaited();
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
    if (await dispatch(checkCustomer(true))) RouteManager.route(RouteManager.loginPassword, params);
  };

/** The login is for the owner of an e-mail address. */
export const nameCustomer = (email: string) => setLoginState({ prop: 'username', value: email });

/** Begins anew. A remembered customer goes on to the second step at once, while the backend is asked. */
export const openLogin =
  (params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    beginLogin();
    dispatch(clearDataLogin());
    const remembered = getState().LoginRememberReducer;
    if (!isRemembered(remembered)) return;
    if (remembered.usernameRememberLogin) {
      dispatch(setLoginState({ prop: 'username', value: remembered.usernameRememberLogin }));
    } else {
      dispatch(setLoginState({ prop: 'phone', value: remembered.phoneRememberLogin }));
      dispatch(setLoginState({ prop: 'phoneCode', value: remembered.codePhoneRememberLogin || 'ES' }));
    }
    void dispatch(checkCustomer(false));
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
export const apiPostLoginResendEmail =
  (customer: LoginName): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => postLoginResendEmail(customer, onError, onSuccess), {
        busy: (value) => setLoginState({ prop: 'isLoginPostResendEmail', value }),
        onLost: showLost,
      }),
    );

/** What the backend says, or that something went wrong. */
const messageOf = ({ message }: Outcome) => message || strings('error.server400');

/** Who hasn't confirmed the e-mail address yet can have the link once more. */
export const offerLink =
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
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<LoginAnswer>;
  /** The form's flag while it waits. */
  flag: (on: boolean) => Action;
  types: readonly [success: string, failed: string];
  params: LoginParams;
};

/** Logs in by one of the ways. Resolves to true when the customer is in. */
const logIn =
  ({ send, flag, types: [success, failed], params }: Way): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { busy, ifAwaited } = dispatch(beginAttempt());
    let isIn = false;
    const refused = ifAwaited((failure: Failure) => {
      dispatch({ type: failed });
      const isUnknown = answerOf(failure).outcome.error === 'invalidUsername';
      if (isUnknown) AlertManager.singleAlert(strings('login.error.invalidCredentials'));
      else showFailure(failure);
    });
    const answered = ifAwaited((answer: LoginAnswer) => {
      if (!answer.token) return refused(answer);
      dispatch({ type: success });
      dispatch(enter(answer, params, true));
      isIn = true;
    });
    await dispatch(
      callApi<LoginAnswer>(send, {
        busy: busy(flag),
        onSuccess: answered,
        codes: {
          // The customer is in; the account buys for another postal code.
          '-4': answered,
          '-2': ifAwaited((outcome) => dispatch(askForSmsCode(codeIdOf(outcome), params))),
          '-3': ifAwaited((outcome) => dispatch(offerLink(outcome, getState().LoginReducer))),
          '-9': ifAwaited((outcome) => {
            const codeId = codeIdOf(outcome);
            if (codeId) openEmailCode({ ...params, codeId });
            AlertManager.singleAlert(messageOf(outcome));
          }),
        },
        onError: refused,
        onLost: ifAwaited(showLost),
      }),
    );
    return isIn;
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
    return dispatch(
      logIn({
        send: (onError, onSuccess) => postLogin(login, onError, onSuccess),
        flag: setLoadingState,
        types: [LoginTypes.LOGIN_SUCCESS, LoginTypes.LOGIN_FAILED],
        params,
      }),
    );
  };

const byCode = [LoginTypes.LOGIN_SUCCESS_SMS, LoginTypes.LOGIN_FAILED_SMS] as const;

/** With the code of an SMS; without one, the backend sends it. */
export const apiPostLoginSms = (params: LoginParams, code: TypedCode = {}): AppThunk<Promise<boolean>> =>
  logIn({
    send: (onError, onSuccess) => postLoginSms(code, onError, onSuccess),
    flag: (value) => setLoginState({ prop: 'isLoadingPostLoginSms', value }),
    types: byCode,
    params,
  });

export const apiPostLoginEmail = (params: LoginParams, code: TypedCode): AppThunk<Promise<boolean>> =>
  logIn({
    send: (onError, onSuccess) => postLoginEmail(code, onError, onSuccess),
    flag: (value) => setLoginState({ prop: 'isLoadingPostLoginEmail', value }),
    types: byCode,
    params,
  });

const askForSmsCode =
  (codeId: string, params: LoginParams): AppThunk =>
  (dispatch, getState) => {
    const { dataLoginCheck, phone } = getState().LoginReducer;
    openCodePin({
      codeId,
      sentTo: dataLoginCheck?.phone || phone,
      send: (code) => dispatch(apiPostLoginSms(params, code)),
    });
  };
