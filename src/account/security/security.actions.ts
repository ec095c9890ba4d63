import {
  type SecurityChange,
  getCustomerSecurity,
  getSecurityInfo,
  putCustomerSecurity,
} from '@/api/account.endpoints';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo, clearLightBoxPassword, handleSaveResponse } from '../accessData/accessData.actions';
import { AuthResponseCode } from '../responseCodes';
import { hasRememberedLogin, getRememberedPassword } from '../login/login.rules';
import { rememberPassword, rememberProfile } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { getCodeId } from '../pinCode/pinCode.rules';
import {
  type SecurityState,
  SecurityTypes,
  clearDataSecurity,
  getCustomerSecuritySuccess,
  getSecurityInfoSuccess,
  setSecurityState,
} from './security.state';

const setSecurityFields = createFieldsSetter<SecurityState>(setSecurityState);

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

/** Loads the settings of the security screen from the account and the device. */
export const loadSecuritySettings = (): AppThunk<Promise<Result<unknown>[]>> => async (dispatch, getState) => {
  // Don't reset the busy flag of a pending save.
  if (!getState().SecurityReducer.isLoadingPutCustomerSecurity) dispatch(clearDataSecurity());
  dispatch(clearLightBoxPassword());
  const [, ...results] = await Promise.all([
    dispatch(apiGetSecurityInfo()),
    dispatch(apiGetCustomerSecurity()),
    dispatch(apiGetCustomerInfo()),
  ]);
  const fingerPrintActive = selectRememberedPassword(getState()) !== '';
  dispatch(
    setSecurityFields({
      fingerPrintActive,
      rememberActiveSession: hasRememberedLogin(getState().LoginRememberReducer),
    }),
  );
  return results;
};

/** Stores the saved settings. They decide whether the device remembers the customer's password and login. */
const applySavedSettings =
  ({ fingerPrintActive, rememberActiveSession, twoStepVerification, password }: SecurityChange): AppThunk =>
  (dispatch, getState) => {
    dispatch(getCustomerSecuritySuccess({ two_step_verification: twoStepVerification }));
    dispatch(setSecurityFields({ fingerPrintActive, rememberActiveSession, isPasswordDoubted: false }));
    const profile = getState().AccessDataReducer;
    dispatch(rememberPassword(fingerPrintActive ? password : '', profile.emailOriginal));
    dispatch(rememberProfile(rememberActiveSession ? profile : undefined));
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
  ({ twoStepVerification }: SecurityChange): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    if (twoStepVerification === getState().SecurityReducer.twoStepOriginal) return false;
    const result = await dispatch(fetchQuery(getCustomerSecurity(), { topic: `${securityTopic} after a change` }));
    return result.is === 'done' ? Boolean(result.data.two_step_verification) === twoStepVerification : undefined;
  };

const WRONG_PASSWORD = '-3';

/**
 * Saves the settings. Asks for the password if it is missing or wrong. Resolves to true if the settings were saved. If
 * the backend wants a one-time code first, opens the form for it and resolves to false at once.
 */
export const apiPutCustomerSecurity =
  (sent: SecurityChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const wasRemembered = sent.password === selectRememberedPassword(getState());
    const result = await dispatch(
      mutate(putCustomerSecurity(sent), {
        topic: securityTopic,
        busy: (value) => setSecurityState({ prop: 'isLoadingPutCustomerSecurity', value }),
        handledCodes: [AuthResponseCode.SMS_CODE, WRONG_PASSWORD],
        wasApplied: () => wasChangeApplied(sent),
      }),
    );
    if (result.is === 'done') {
      dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_SUCCESS });
      dispatch(applySavedSettings(sent));
      dispatch(handleSaveResponse(result.data));
      return true;
    }
    if (result.is !== 'refused') return false;
    dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_FAIL });
    if (result.code === WRONG_PASSWORD) {
      if (wasRemembered) dispatch(rememberPassword('', ''));
      const description = sent.fingerPrintActive ? 'myAccount.changePasswordSecurity' : 'myAccount.passwordToSave';
      const password = await dispatch(askForPassword((!wasRemembered && result.message) || strings(description)));
      return password !== '' && dispatch(apiPutCustomerSecurity({ ...sent, password }));
    }
    if (result.code === AuthResponseCode.SMS_CODE) {
      openCodePin({
        codeId: getCodeId(result.body),
        sentTo: getState().AccessDataReducer.currentPhone,
        send: (code) => dispatch(apiPutCustomerSecurity({ ...sent, ...code })),
      });
    } else if (wasRemembered && !sent.pincode) dispatch(setSecurityFields({ isPasswordDoubted: true }));
    return false;
  };

export const saveSecurity = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const { fingerPrintActive, rememberActiveSession, twoStepVerification, isPasswordDoubted } =
    getState().SecurityReducer;
  const password = isPasswordDoubted ? '' : selectRememberedPassword(getState());
  return dispatch(apiPutCustomerSecurity({ fingerPrintActive, rememberActiveSession, twoStepVerification, password }));
};
