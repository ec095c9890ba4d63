import { fetchQuery, sendRequest, watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { statusBodyOf } from '@/api/statusBody';
import { type Failed, type Result, isFailed } from '@/api/result';
import { isSameId } from '@/api/parser';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { formCustomerInfo } from '@/ui/forms/rules/account.rules';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { strings } from '@/ui/texts';
import {
  type PasswordChange,
  type ProfileChange,
  getCustomerInfo,
  putCustomerInfo,
  putCustomerNewPassword,
} from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import {
  syncRememberedCustomer,
  updateRememberedLogin,
  updateRememberedPassword,
} from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import { RecoveryPlatformType } from '../pinCode/pinCode.state';
import { refetchBeforeSave } from '../refetchBeforeSave';
import { type Session, isLoggedIn } from '../session/session.rules';
import { setUserLogout } from '../session/user.actions';
import { formCustomerPasswordManager, getProfileConflict, hasProfileChanges } from './accessData.rules';
import {
  AccessDataTypes,
  type AccessDataState,
  type CustomerInfo,
  type Profile,
  getCustomerInfoSuccess,
  getSavedProfile,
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

const setFormFields = createFieldsSetter<AccessDataState>(setAccessDataState);

/** Topic of requests that read or change the customer's profile. */
const profileTopic = 'profile';

/** Fetches the customer's profile. Keeps the last one if that fails. */
export const apiGetCustomerInfo =
  (session?: Session): AppThunk<Promise<Result<CustomerInfo>>> =>
  async (dispatch, getState) => {
    const user = session ?? getState().UserReducer;
    const result = await dispatch(fetchQuery(getCustomerInfo(user), { topic: profileTopic }));
    // Don't store the profile of another session. A login passes its session as a parameter, before the state contains
    // it.
    if (result.is === 'done' && getState().UserReducer.accessToken === user.accessToken) {
      const { AccessDataReducer: known } = getState();
      // Another device may have changed the e-mail address.
      if (result.data.email && isSameId(result.data.id, known.id)) {
        dispatch(updateRememberedLogin(getSavedProfile(known), profileForm.fromBackend(result.data)));
      }
      dispatch(getCustomerInfoSuccess(result.data));
      dispatch(syncRememberedCustomer(result.data));
    }
    if (isFailed(result)) dispatch({ type: AccessDataTypes.GET_CUSTOMER_INFO_FAILED });
    return result;
  };

/** Resets the form to the saved profile. */
export const resetProfileForm = (): AppThunk => (dispatch, getState) => {
  const { isLoading, isLoadingPassword } = getState().AccessDataReducer;
  // Keep the form while it is being saved: the backend may refuse it.
  if (!isLoading && !isLoadingPassword) dispatch(resetAccessDataForm());
};

/** Shows that a change was saved. Logs the customer out if the backend requires a new login. */
export const handleSaveResponse =
  (response: unknown): AppThunk =>
  (dispatch) => {
    const { code, message } = statusBodyOf(response);
    const needsLogin = String(code) === '401';
    AlertManager.singleAlert(((needsLogin || String(code) === '0') && message) || strings('accessData.dataUpdated'));
    if (needsLogin) dispatch(setUserLogout());
  };

/** Clears the password that the customer has typed into `PasswordLightBox`. */
export const clearLightBoxPassword = () => setCheckoutState({ prop: 'password', value: '' });

/** Refetches the profile. Returns true if it contains the changes, and `undefined` if it can't be loaded. */
const checkProfileSaved =
  (changes: Partial<Profile>): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerInfo(getState().UserReducer), { topic: `${profileTopic} after a change` }),
    );
    return result.is === 'done' ? hasProfileChanges(result.data, changes) : undefined;
  };

type ProfileSave = Omit<ProfileChange, keyof Profile> & { changes: Partial<Profile> };

/**
 * Saves changes of the profile. The backend replaces the whole profile: all other fields are refetched before. After a
 * network error, the typed password stays for the next attempt.
 */
const apiPutCustomerInfo =
  ({ changes, ...proof }: ProfileSave): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const canSave = await dispatch(
      refetchBeforeSave(apiGetCustomerInfo, ({ AccessDataReducer }) => getProfileConflict(AccessDataReducer)),
    );
    if (!canSave) return false;
    const saved = getSavedProfile(getState().AccessDataReducer);
    // Ask only once about what has been changed elsewhere, also if the backend requires a code first.
    dispatch(setFormFields({ loaded: saved }));
    const profile = { ...saved, ...changes };
    const result = await dispatch(
      mutate(putCustomerInfo({ ...profile, ...proof }), {
        topic: profileTopic,
        busy: setLoadingState,
        handledCodes: [AuthResponseCode.SMS_CODE],
        wasApplied: () => checkProfileSaved(changes),
      }),
    );
    if (result.is === 'refused') {
      dispatch(putCustomerInfoFailed());
      dispatch(clearLightBoxPassword());
    }
    if (result.is === 'refused' && result.code === AuthResponseCode.SMS_CODE) {
      openCodePin({
        codeId: getCodeId(result.body),
        sentTo: profile.phone,
        send: (code) => dispatch(apiPutCustomerInfo({ changes, ...proof, ...code })),
      });
    }
    if (result.is !== 'done') return false;
    dispatch(putCustomerInfoSuccess(profile));
    void toBackendPhone(profile.phone, profile.phoneCode).then((phone) =>
      dispatch(updateRememberedLogin(saved, { ...profile, phone })),
    );
    dispatch(clearLightBoxPassword());
    dispatch(handleSaveResponse(result.data));
    if (isLoggedIn(getState())) void dispatch(apiGetCustomerInfo());
    return true;
  };

const validateAndSaveProfile = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isSessionOver = watchSession(getState);
  const { password: checkoutPassword } = getState().CheckoutReducer;
  const form = profileForm.trimmed(getState().AccessDataReducer);
  dispatch(setFormFields(form));
  const errors = await formCustomerInfo(form);
  // The form may belong to another customer by now.
  if (isSessionOver()) return;
  dispatch(putCustomerInfoFailed(errors ?? undefined));
  if (errors) return;
  const { loaded, password, passwordNew, passwordNewRepeat } = getState().AccessDataReducer;
  const changes = profileForm.getChanges(form, loaded);
  if (passwordNew || passwordNewRepeat) {
    // Save the password first: a new e-mail address ends the session.
    const saveChanges = apiPutCustomerInfo({ changes, password: passwordNew });
    return dispatch(savePassword(Object.keys(changes).length > 0 ? saveChanges : undefined));
  }
  const current = password || checkoutPassword;
  if (changes.email === undefined || current) {
    await dispatch(apiPutCustomerInfo({ changes, password: current }));
    return;
  }
  RouteManager.route(RouteManager.lightBoxPassword, {
    description: strings('myAccount.changePassword'),
    callBackSuccess: () => void dispatch(saveProfile()),
  });
};

/**
 * Validates and saves the profile, and a new password if the customer has typed one. A new e-mail address requires the
 * current password.
 */
export const saveProfile = () => runInQueue('profile form', validateAndSaveProfile(), setLoadingState);

/**
 * Returns true if the backend has changed the password, although the response got lost. To check that, changes the new
 * password to itself. After a refusal, sends nothing: a second wrong password could lock the account.
 */
const checkPasswordChanged =
  (passwordNew: string, { is }: Failed): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (is === 'refused') return false;
    const samePassword = { password: passwordNew, passwordNew, passwordNewRepeat: passwordNew };
    const result = await dispatch(sendRequest(putCustomerNewPassword(samePassword), {}));
    return result.is === 'done' || (result.is === 'refused' ? false : undefined);
  };

/** Changes the password, then runs `next`. Resolves to true if the password was changed. */
export const apiPutCustomerNewPassword =
  (sent: PasswordChange, next?: AppThunk<Promise<unknown>>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Without the current password, a check would make the backend send another code.
    const check = sent.password
      ? { wasApplied: (failed: Failed) => checkPasswordChanged(sent.passwordNew, failed) }
      : ({ unverifiable: true } as const);
    const result = await dispatch(
      mutate(putCustomerNewPassword(sent), {
        ...check,
        busy: setLoadingNewPassword,
        handledCodes: [AuthResponseCode.SMS_CODE],
      }),
    );
    if (result.is === 'refused') dispatch(putCustomerPasswordFailed());
    if (result.is === 'refused' && result.code === AuthResponseCode.SMS_CODE) {
      const { AccessDataReducer, AppReducer } = getState();
      const isByEmail = AppReducer.customerPasswordConfig?.code_method === RecoveryPlatformType.EMAIL;
      openCodePin({
        codeId: getCodeId(result.body),
        recoveryPlatform: isByEmail ? RecoveryPlatformType.EMAIL : RecoveryPlatformType.SMS,
        sentTo: isByEmail ? AccessDataReducer.emailOriginal : AccessDataReducer.currentPhone,
        send: (code) => dispatch(apiPutCustomerNewPassword({ ...sent, ...code }, next)),
      });
    }
    if (result.is !== 'done') return false;
    dispatch(putCustomerPasswordSuccess());
    dispatch(updateRememberedPassword(sent.passwordNew, getState().AccessDataReducer.emailOriginal));
    dispatch(handleSaveResponse(result.data));
    if (next && isLoggedIn(getState())) await dispatch(next);
    return true;
  };

/** Validates and saves the new password. `next` runs after it is saved. */
export const savePassword =
  (next?: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { AccessDataReducer, AppReducer } = getState();
    const { password, passwordNew, passwordNewRepeat } = AccessDataReducer;
    const method = AppReducer.customerPasswordConfig?.customer_password_method;
    const errors = formCustomerPasswordManager(AccessDataReducer, method);
    dispatch(putCustomerPasswordFailed(errors ?? undefined));
    if (!errors) await dispatch(apiPutCustomerNewPassword({ password, passwordNew, passwordNewRepeat }, next));
  };
