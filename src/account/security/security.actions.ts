import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo, clearLightBoxPassword, handleSaveResponse } from '../accessData/accessData.actions';
import { type SecurityChange, getCustomerSecurity, getSecurityInfo, putCustomerSecurity } from '../account.endpoints';
import { AuthResponseCode } from '../responseCodes';
import { hasRememberedLogin, getRememberedPassword } from '../login/login.rules';
import { rememberPassword, rememberProfile } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import { refetchBeforeSave } from '../refetchBeforeSave';
import {
  type SecuritySettings,
  type SecurityState,
  SecurityTypes,
  clearDataSecurity,
  getCustomerSecuritySuccess,
  getSecurityInfoSuccess,
  securityForm,
  setSecurityState,
} from './security.state';

const setSecurityFields = createFieldsSetter<SecurityState>(setSecurityState);

const setSaving = (value: boolean) => setSecurityState({ prop: 'isLoadingPutCustomerSecurity', value });

/** Topic of requests that read or change the account's security settings. */
const securityTopic = 'security';

/** Fetches the labels and explanations of the switches on the security screen. */
export const apiGetSecurityInfo = () =>
  fetchAndStore(getSecurityInfo(), {
    busy: (value) => setSecurityState({ prop: 'isLoadingGetSecurityInfo', value }),
    succeeded: getSecurityInfoSuccess,
    failed: () => ({ type: SecurityTypes.GET_SECURITY_INFO_FAIL }),
  });

export const apiGetCustomerSecurity = () =>
  fetchAndStore(getCustomerSecurity(), {
    topic: securityTopic,
    busy: (value) => setSecurityState({ prop: 'isLoadingGetCustomerSecurity', value }),
    succeeded: getCustomerSecuritySuccess,
    failed: () => ({ type: SecurityTypes.GET_CUSTOMER_SECURITY_FAIL }),
  });

const selectRememberedPassword = ({ AccessDataReducer, LoginRememberReducer }: RootState) =>
  getRememberedPassword(AccessDataReducer.emailOriginal, LoginRememberReducer);

/** Discards unsaved changes. Call it when the security screen opens. */
export const resetSecurityForm = (): AppThunk => (dispatch, getState) => {
  // Keep the form while it is being saved: the backend may refuse it.
  if (!getState().SecurityReducer.isLoadingPutCustomerSecurity) dispatch(clearDataSecurity());
  dispatch(clearLightBoxPassword());
};

/** Loads the settings from the account and the device. Keeps switches that the customer has changed. */
export const loadSecuritySettings = (): AppThunk<Promise<Result<unknown>[]>> => async (dispatch, getState) => {
  const [, ...results] = await Promise.all([
    dispatch(apiGetSecurityInfo()),
    dispatch(apiGetCustomerSecurity()),
    dispatch(apiGetCustomerInfo()),
  ]);
  const { SecurityReducer, LoginRememberReducer } = getState();
  const saved = {
    fingerPrintActive: selectRememberedPassword(getState()) !== '',
    rememberActiveSession: hasRememberedLogin(LoginRememberReducer),
    twoStepVerification: SecurityReducer.loaded.twoStepVerification,
  };
  dispatch(setSecurityFields(securityForm.refill(SecurityReducer, saved)));
  return results;
};

/** Stores the saved settings. They decide whether the device remembers the customer's password and login. */
const applySavedSettings =
  (saved: SecuritySettings, password: string): AppThunk =>
  (dispatch, getState) => {
    const { SecurityReducer, AccessDataReducer: profile } = getState();
    dispatch(
      setSecurityFields({ ...securityForm.refill(SecurityReducer, saved), loaded: saved, isPasswordDoubted: false }),
    );
    dispatch(rememberPassword(saved.fingerPrintActive ? password : '', profile.emailOriginal));
    dispatch(rememberProfile(saved.rememberActiveSession ? profile : undefined));
  };

/** Asks for the account's password. Resolves to an empty string if the customer cancels. */
const askForPassword =
  (description: string): AppThunk<Promise<string>> =>
  async (dispatch, getState) => {
    await new Promise<void>((resolve) =>
      RouteManager.route(RouteManager.lightBoxPassword, { description, onGone: resolve }),
    );
    const { password } = getState().CheckoutReducer;
    dispatch(clearLightBoxPassword());
    return password;
  };

/**
 * Returns true if the backend has applied a change after all, and `undefined` if that is unknown. Only checks
 * `twoStepVerification`, because the account doesn't contain the other switches.
 */
const wasChangeApplied =
  ({ twoStepVerification }: Partial<SecuritySettings>): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (twoStepVerification === undefined) return false;
    const result = await dispatch(fetchQuery(getCustomerSecurity(), { topic: `${securityTopic} after a change` }));
    return result.is === 'done' ? Boolean(result.data.two_step_verification) === twoStepVerification : undefined;
  };

const WRONG_PASSWORD = '-3';

/** Returns true on the security screen, and on the form for its one-time code. */
const isSecurityShown = () => {
  const scene = RouteManager.sceneBehindLightBox();
  return scene === RouteManager.myAccountSecurity || scene === RouteManager.codePin;
};

type SecuritySave = Omit<SecurityChange, keyof SecuritySettings> & { changes: Partial<SecuritySettings> };

/**
 * Saves changed settings. The backend replaces all of them: the others are refetched before. Asks for the password if it
 * is missing or wrong. Resolves to true if the settings were saved. If the backend wants a one-time code first, opens the
 * form for it and resolves to false at once.
 */
const apiPutCustomerSecurity =
  ({ changes, ...proof }: SecuritySave): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    dispatch(setSaving(true));
    // Another device can only have made the same change: there are no conflicts between switches.
    const canSave = await dispatch(refetchBeforeSave(apiGetCustomerSecurity, () => ''));
    dispatch(setSaving(false));
    if (!canSave) return false;
    const settings = { ...getState().SecurityReducer.loaded, ...changes };
    const wasRemembered = proof.password === selectRememberedPassword(getState());
    const result = await dispatch(
      mutate(putCustomerSecurity({ ...settings, ...proof }), {
        topic: securityTopic,
        busy: setSaving,
        handledCodes: [AuthResponseCode.SMS_CODE, WRONG_PASSWORD],
        wasApplied: () => wasChangeApplied(changes),
      }),
    );
    if (result.is === 'done') {
      dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_SUCCESS });
      dispatch(applySavedSettings(settings, proof.password));
      dispatch(handleSaveResponse(result.data));
      return true;
    }
    if (result.is !== 'refused') return false;
    dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_FAIL });
    if (result.code === WRONG_PASSWORD) {
      if (wasRemembered) dispatch(rememberPassword('', ''));
      if (!isSecurityShown()) {
        AlertManager.singleAlert(strings('myAccount.securityNotSaved'));
        return false;
      }
      const description = settings.fingerPrintActive ? 'myAccount.changePasswordSecurity' : 'myAccount.passwordToSave';
      const password = await dispatch(askForPassword((!wasRemembered && result.message) || strings(description)));
      return password !== '' && dispatch(apiPutCustomerSecurity({ changes, ...proof, password }));
    }
    if (result.code === AuthResponseCode.SMS_CODE) {
      openCodePin({
        codeId: getCodeId(result.body),
        sentTo: getState().AccessDataReducer.currentPhone,
        send: (code) => dispatch(apiPutCustomerSecurity({ changes, ...proof, ...code })),
      });
    } else if (wasRemembered && !proof.pincode) dispatch(setSecurityFields({ isPasswordDoubted: true }));
    return false;
  };

export const saveSecurity = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const { loaded, isPasswordDoubted, ...form } = getState().SecurityReducer;
  const password = isPasswordDoubted ? '' : selectRememberedPassword(getState());
  return dispatch(apiPutCustomerSecurity({ changes: securityForm.getChanges(form, loaded), password }));
};
