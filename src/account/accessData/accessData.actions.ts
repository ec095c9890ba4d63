import {
  type PasswordChange,
  type ProfileChange,
  getCustomerInfo,
  putCustomerInfo,
  putCustomerNewPassword,
} from '@/api/account.endpoints';
import { fetchQuery, sendRequest, watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { outcomeOf } from '@/api/outcome';
import { type Failed, type Result, isFailed } from '@/api/result';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { formCustomerInfo } from '@/ui/forms/rules/account.rules';
import { strings } from '@/ui/texts';
import { AnswerCode } from '../answerCodes';
import {
  syncRememberedCustomer,
  updateRememberedLogin,
  updateRememberedPassword,
} from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import { RecoveryPlatformType } from '../pinCode/pinCode.state';
import { type Session, isLoggedIn } from '../session/session.rules';
import { setUserLogout } from '../session/user.actions';
import { formCustomerPasswordManager, isSameProfile } from './accessData.rules';
import {
  AccessDataTypes,
  type AccessDataState,
  type CustomerInfo,
  type Profile,
  getCustomerInfoSuccess,
  profileForm,
  putCustomerInfoFailed,
  putCustomerInfoSuccess,
  putCustomerPasswordFailed,
  putCustomerPasswordSuccess,
  resetAccessDataForm,
  setAccessDataState,
  setLoadingNewPassword,
  setLoadingState,
} from './accessData.state';

const change = setFields<AccessDataState>(setAccessDataState);

/** Of all that reads or changes the profile. */
const topic = 'profile';

/** Reads the customer's profile. A failure leaves the earlier one. */
export const apiGetCustomerInfo =
  (session?: Session): AppThunk<Promise<Result<CustomerInfo>>> =>
  async (dispatch, getState) => {
    const user = session ?? getState().UserReducer;
    const result = await dispatch(
      fetchQuery(getCustomerInfo(user), { topic, busy: (isReading) => change({ isReading }) }),
    );
    // A login has a session before the state does.
    if (result.is === 'done' && getState().UserReducer.accessToken === user.accessToken) {
      dispatch(getCustomerInfoSuccess(result.data));
      dispatch(syncRememberedCustomer(result.data));
    }
    if (isFailed(result)) dispatch({ type: AccessDataTypes.GET_CUSTOMER_INFO_FAILED });
    return result;
  };

/** Opens the form on the profile that the backend holds. */
export const openProfile = (): AppThunk<Promise<Result<unknown>>> => (dispatch, getState) => {
  const { isLoading, isLoadingPassword } = getState().AccessDataReducer;
  // What is being saved may be refused.
  if (!isLoading && !isLoadingPassword) dispatch(resetAccessDataForm());
  return dispatch(apiGetCustomerInfo());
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

// The profile

export const forgetCheckoutPassword = () => setCheckoutState({ prop: 'password', value: '' });

/** Whether the backend holds the profile as it was sent. */
const isHeld =
  (sent: Profile): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerInfo(getState().UserReducer), { topic: `${topic} after a change` }),
    );
    return result.is === 'done' ? isSameProfile(result.data, sent) : undefined;
  };

/** Saves a profile. Without an answer the typed password serves the next attempt. */
export const apiPutCustomerInfo =
  (sent: ProfileChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = getState().AccessDataReducer;
    const result = await dispatch(
      mutate(putCustomerInfo(sent), {
        topic,
        busy: setLoadingState,
        handledCodes: [AnswerCode.SMS_CODE],
        wasApplied: () => isHeld(sent),
      }),
    );
    if (result.is === 'refused') {
      dispatch(putCustomerInfoFailed());
      dispatch(forgetCheckoutPassword());
    }
    if (result.is === 'refused' && result.code === AnswerCode.SMS_CODE) {
      openCodePin({
        codeId: codeIdOf(result.outcome),
        sentTo: sent.phone,
        send: (code) => dispatch(apiPutCustomerInfo({ ...sent, ...code })),
      });
    }
    if (result.is !== 'done') return false;
    dispatch(putCustomerInfoSuccess(sent));
    void dispatch(updateRememberedLogin({ ...before, ...sent }));
    dispatch(forgetCheckoutPassword());
    dispatch(tellSaved(result.data));
    if (isLoggedIn(getState())) void dispatch(apiGetCustomerInfo());
    return true;
  };

const saveForm = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isSessionOver = watchSession(getState);
  const { password: checkoutPassword } = getState().CheckoutReducer;
  // What has changed elsewhere is saved as it is now, not as it was.
  if (getState().AccessDataReducer.isReading) await dispatch(apiGetCustomerInfo());
  const form = profileForm.tidied(getState().AccessDataReducer);
  const errors = await formCustomerInfo(form);
  // The form may be another customer's by now.
  if (isSessionOver()) return;
  dispatch(change(form));
  dispatch(putCustomerInfoFailed(errors ?? undefined));
  if (errors) return;
  const { emailOriginal, password } = getState().AccessDataReducer;
  const current = password || checkoutPassword;
  if (form.email === emailOriginal || current) {
    await dispatch(apiPutCustomerInfo({ ...form, password: current }));
    return;
  }
  RouteManager.route(RouteManager.lightBoxPassword, {
    description: strings('myAccount.changePassword'),
    callBackSuccess: () => void dispatch(saveProfile()),
  });
};

/** Saves the profile once it is right. Another e-mail address takes the current password. */
export const saveProfile = () => runInQueue('profile form', saveForm(), setLoadingState);

// The password

/**
 * Whether it is the customer's password by now: only then can it be changed, even to itself. A refusal is believed: whoever
 * mistypes the current password would fail twice each time, and be locked out sooner.
 */
const isPassword =
  (passwordNew: string, { is }: Failed): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (is === 'refused') return false;
    const itself = { password: passwordNew, passwordNew, passwordNewRepeat: passwordNew };
    const result = await dispatch(sendRequest(putCustomerNewPassword(itself), { inBackground: true }));
    return result.is === 'done' || (result.is === 'refused' ? false : undefined);
  };

export const apiPutCustomerNewPassword =
  (sent: PasswordChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Where a code allows the change, trying it would have another one sent.
    const proof = sent.password
      ? { wasApplied: (failed: Failed) => isPassword(sent.passwordNew, failed) }
      : ({ unverifiable: true } as const);
    const result = await dispatch(
      mutate(putCustomerNewPassword(sent), {
        ...proof,
        busy: setLoadingNewPassword,
        handledCodes: [AnswerCode.SMS_CODE],
      }),
    );
    if (result.is === 'refused') dispatch(putCustomerPasswordFailed());
    if (result.is === 'refused' && result.code === AnswerCode.SMS_CODE) {
      const { AccessDataReducer, AppReducer } = getState();
      const isByEmail = AppReducer.customerPasswordConfig?.code_method === RecoveryPlatformType.EMAIL;
      openCodePin({
        codeId: codeIdOf(result.outcome),
        recoveryPlatform: isByEmail ? RecoveryPlatformType.EMAIL : RecoveryPlatformType.SMS,
        sentTo: isByEmail ? AccessDataReducer.emailOriginal : AccessDataReducer.currentPhone,
        send: (code) => dispatch(apiPutCustomerNewPassword({ ...sent, ...code })),
      });
    }
    if (result.is !== 'done') return false;
    dispatch(putCustomerPasswordSuccess());
    dispatch(updateRememberedPassword(sent.passwordNew, getState().AccessDataReducer.emailOriginal));
    dispatch(tellSaved(result.data));
    return true;
  };

/** Changes the password once the new one is right. */
export const savePassword = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { AccessDataReducer, AppReducer } = getState();
  const { password, passwordNew, passwordNewRepeat } = AccessDataReducer;
  const method = AppReducer.customerPasswordConfig?.customer_password_method;
  const errors = formCustomerPasswordManager(AccessDataReducer, method);
  dispatch(putCustomerPasswordFailed(errors ?? undefined));
  if (!errors) await dispatch(apiPutCustomerNewPassword({ password, passwordNew, passwordNewRepeat }));
};
