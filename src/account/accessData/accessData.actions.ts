import type { Action } from '@reduxjs/toolkit';
import { type TypedCode, getCustomerInfo, putCustomerInfo, putCustomerNewPassword } from '@/api/account.endpoints';
import type { OnFailed } from '@/api/answer';
import type { SentRequest } from '@/api/endpoint';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { type OnError, type OnSuccess, type Outcome, outcomeOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { formCustomerInfo } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { meetCustomer, renameCustomer } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import { RecoveryPlatformType } from '../pinCode/pinCode.state';
import type { CodePinParams } from '../scenes';
import { type Session, isLoggedIn } from '../session/session.rules';
import { setUserLogout } from '../session/user.actions';
import { formCustomerPasswordManager } from './accessData.rules';
import {
  AccessDataTypes,
  type CustomerInfo,
  getCustomerInfoSuccess,
  putCustomerInfoFailed,
  putCustomerInfoSuccess,
  putCustomerPasswordFailed,
  putCustomerPasswordSuccess,
  resetAccessDataForm,
  setAccessDataState,
  setLoadingNewPassword,
  setLoadingState,
} from './accessData.state';

/** The latest read of the profile. */
let reading: Promise<unknown> = Promise.resolve();

/** Reads the customer's profile. A failure is silent and leaves the earlier one. */
export const apiGetCustomerInfo =
  (user: Session, onLoaded?: (info: CustomerInfo) => void, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const isRead = dispatch(
      callApi((onError, onSuccess) => getCustomerInfo(user, onError, onSuccess), {
        onSuccess: (info) => {
          // The customer may have logged out meanwhile.
          if (getState().UserReducer.accessToken !== user.accessToken) return;
          dispatch(getCustomerInfoSuccess(info));
          dispatch(meetCustomer(info));
          onLoaded?.(info);
        },
        onError: () => void dispatch({ type: AccessDataTypes.GET_CUSTOMER_INFO_FAILED }),
        onFailed,
      }),
    );
    reading = isRead;
    return isRead;
  };

/** Opens the form on the profile that the backend holds. */
export const openProfile =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { isLoading, isLoadingPassword } = getState().AccessDataReducer;
    // A change that is under way may need the form again, with a code.
    if (!isLoading && !isLoadingPassword) dispatch(resetAccessDataForm());
    return dispatch(apiGetCustomerInfo(getState().UserReducer, undefined, onFailed));
  };

/** Tells that a change is done. After some the customer has to log in again. */
export const tellSaved =
  (answer: unknown): AppThunk =>
  (dispatch) => {
    const { code, message } = outcomeOf(answer);
    const needsLogin = String(code) === '401';
    AlertManager.singleAlert(((needsLogin || String(code) === '0') && message) || strings('accessData.dataUpdated'));
    if (needsLogin) dispatch(setUserLogout());
  };

type Change = {
  request: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Outcome>;
  busy: (on: boolean) => Action;
  saved: () => void;
  refused: () => void;
  /** Where the backend sends a code that must confirm the change, and how the change goes on with it. */
  code: Omit<CodePinParams, 'codeId'>;
};

const save =
  ({ request, busy, saved, refused, code }: Change): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(request, {
        busy,
        onSuccess: (answer) => {
          saved();
          dispatch(tellSaved(answer));
        },
        codes: {
          '-2': (asked) => {
            refused();
            openCodePin({ ...code, codeId: codeIdOf(asked) });
          },
        },
        onError: (failure) => {
          refused();
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );

export const forgetCheckoutPassword = () => setCheckoutState({ prop: 'password', value: '' });

type ProfileChange = TypedCode & {
  /** The current password, where it isn't typed in the form itself. */
  checkoutPassword?: string;
};

/** Saves the profile as it stands in the form. Without an answer the typed password serves the next attempt. */
export const apiPutCustomerInfo =
  (change: ProfileChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const sent = getState().AccessDataReducer;
    const isSaved = await dispatch(
      save({
        request: (onError, onSuccess) => putCustomerInfo(change, onError, onSuccess),
        busy: setLoadingState,
        saved: () => {
          dispatch(putCustomerInfoSuccess(sent));
          void dispatch(renameCustomer(sent));
          dispatch(forgetCheckoutPassword());
        },
        refused: () => {
          dispatch(putCustomerInfoFailed());
          dispatch(forgetCheckoutPassword());
        },
        code: { sentTo: sent.phone, send: (code) => dispatch(apiPutCustomerInfo({ ...change, ...code })) },
      }),
    );
    if (isSaved && isLoggedIn(getState())) void dispatch(apiGetCustomerInfo(getState().UserReducer));
    return isSaved;
  };

/** Marks what is wrong with the profile in the form. */
const checkProfile = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { name, surname, email, phone, phoneCode } = getState().AccessDataReducer;
  dispatch(setLoadingState(true));
  const errors = await formCustomerInfo({ name, surname, email, phone, phoneCode });
  dispatch(setLoadingState(false));
  if (errors) dispatch(putCustomerInfoFailed(errors));
  else dispatch(setAccessDataState({ prop: 'error', value: null }));
  return !errors;
};

/** Autofill brings blanks along. */
const tidyProfile = (): AppThunk => (dispatch, getState) => {
  const form = getState().AccessDataReducer;
  for (const prop of ['name', 'surname', 'email'] as const) {
    dispatch(setAccessDataState({ prop, value: form[prop].trim() }));
  }
};

/** Saves the profile once it is right. Another e-mail address takes the current password. */
export const saveProfile = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { accessToken } = getState().UserReducer;
  const { password: checkoutPassword } = getState().CheckoutReducer;
  // What has changed elsewhere is saved as it is now, not as it was.
  dispatch(setLoadingState(true));
  await reading;
  dispatch(setLoadingState(false));
  // The form may be another customer's by now.
  if (getState().UserReducer.accessToken !== accessToken) return;
  dispatch(tidyProfile());
  if (!(await dispatch(checkProfile()))) return;
  const { email, emailOriginal, password } = getState().AccessDataReducer;
  if (email === emailOriginal || password || checkoutPassword) {
    await dispatch(apiPutCustomerInfo({ checkoutPassword }));
    return;
  }
  RouteManager.route(RouteManager.lightBoxPassword, {
    description: strings('myAccount.changePassword'),
    callBackSuccess: () => void dispatch(saveProfile()),
  });
};

/** Changes the password to the new one in the form. */
export const apiPutCustomerNewPassword =
  (change: TypedCode): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { AccessDataReducer, AppReducer } = getState();
    const isByEmail = AppReducer.customerPasswordConfig?.code_method === RecoveryPlatformType.EMAIL;
    return dispatch(
      save({
        request: (onError, onSuccess) => putCustomerNewPassword(change, onError, onSuccess),
        busy: setLoadingNewPassword,
        saved: () => dispatch(putCustomerPasswordSuccess()),
        refused: () => dispatch(putCustomerPasswordFailed()),
        code: {
          recoveryPlatform: isByEmail ? RecoveryPlatformType.EMAIL : RecoveryPlatformType.SMS,
          sentTo: isByEmail ? AccessDataReducer.emailOriginal : AccessDataReducer.currentPhone,
          send: (code) => dispatch(apiPutCustomerNewPassword(code)),
        },
      }),
    );
  };

/** Changes the password once the new one is right. */
export const savePassword = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { AccessDataReducer, AppReducer } = getState();
  const errors = formCustomerPasswordManager(
    AccessDataReducer,
    AppReducer.customerPasswordConfig?.customer_password_method,
  );
  dispatch(putCustomerPasswordFailed(errors ?? undefined));
  if (!errors) await dispatch(apiPutCustomerNewPassword({}));
};
