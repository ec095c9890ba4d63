import {
  type SecurityChange,
  getCustomerSecurity,
  getSecurityInfo,
  putCustomerSecurity,
} from '@/api/account.endpoints';
import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { apiGetCustomerInfo, forgetCheckoutPassword, tellSaved } from '../accessData/accessData.actions';
import { isRemembered, passwordFor } from '../login/login.rules';
import { rememberPassword, rememberProfile } from '../login/loginRemember.actions';
import { openCodePin } from '../pinCode/pinCode.actions';
import { codeIdOf } from '../pinCode/pinCode.rules';
import {
  SecurityTypes,
  clearDataSecurity,
  getCustomerSecuritySuccess,
  getSecurityInfoSuccess,
  setSecurityState,
} from './security.state';

/** Reads the chain's words for the switches. Without them the app has its own. */
export const apiGetSecurityInfo = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getSecurityInfo, {
      busy: (value) => setSecurityState({ prop: 'isLoadingGetSecurityInfo', value }),
      onSuccess: (answer) => void dispatch(getSecurityInfoSuccess(answer)),
      onError: () => void dispatch({ type: SecurityTypes.GET_SECURITY_INFO_FAIL }),
    }),
  );

export const apiGetCustomerSecurity =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getCustomerSecurity, {
        busy: (value) => setSecurityState({ prop: 'isLoadingGetCustomerSecurity', value }),
        onSuccess: (answer) => void dispatch(getCustomerSecuritySuccess(answer)),
        onError: () => void dispatch({ type: SecurityTypes.GET_CUSTOMER_SECURITY_FAIL }),
        onFailed,
      }),
    );

const passwordRemembered = ({ AccessDataReducer, LoginRememberReducer }: RootState) =>
  passwordFor(AccessDataReducer.emailOriginal, LoginRememberReducer);

/** Puts the switches as the backend and this device have them. */
export const openSecurity =
  (onFailed: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The next save waits for one that is under way.
    if (!getState().SecurityReducer.isLoadingPutCustomerSecurity) dispatch(clearDataSecurity());
    dispatch(forgetCheckoutPassword());
    await Promise.all([
      dispatch(apiGetSecurityInfo()),
      dispatch(apiGetCustomerSecurity(onFailed)),
      dispatch(apiGetCustomerInfo(getState().UserReducer, undefined, onFailed)),
    ]);
    const isKnown = isRemembered(getState().LoginRememberReducer);
    dispatch(setSecurityState({ prop: 'fingerPrintActive', value: passwordRemembered(getState()) !== '' }));
    dispatch(setSecurityState({ prop: 'rememberActiveSession', value: isKnown }));
  };

/** A remembered password that a refusal may have been about: the next save asks for it. */
let doubtedPassword = '';

/** Brings the switches and this device in line with what has been saved. */
const keep =
  (saved: SecurityChange): AppThunk =>
  (dispatch, getState) => {
    for (const prop of ['fingerPrintActive', 'rememberActiveSession', 'twoStepVerification'] as const) {
      dispatch(setSecurityState({ prop, value: saved[prop] }));
    }
    const profile = getState().AccessDataReducer;
    dispatch(rememberPassword(saved.fingerPrintActive ? saved.password : '', profile.emailOriginal));
    dispatch(rememberProfile(saved.rememberActiveSession ? profile : undefined));
    doubtedPassword = '';
  };

/** Asks for the account's password. It is empty when the customer leaves the question. */
const askPassword =
  (description: string): AppThunk<Promise<string>> =>
  async (dispatch, getState) => {
    await new Promise<void>((resolve) =>
      RouteManager.route(RouteManager.lightBoxPassword, { description, onGone: resolve }),
    );
    const { password } = getState().CheckoutReducer;
    dispatch(forgetCheckoutPassword());
    return password;
  };

/** Sends a change, again and again until the password is right. Resolves to true when it is done. */
export const apiPutCustomerSecurity =
  (change: SecurityChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    let question: string | undefined;
    const wasRemembered = change.password === passwordRemembered(getState());
    const refused = () => dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_FAIL });
    const isSaved = await dispatch(
      callApi((...on) => putCustomerSecurity(change, ...on), {
        busy: (value) => setSecurityState({ prop: 'isLoadingPutCustomerSecurity', value }),
        onSuccess: (answer) => {
          dispatch({ type: SecurityTypes.PUT_CUSTOMER_SECURITY_SUCCESS });
          dispatch(keep(change));
          dispatch(tellSaved(answer));
        },
        codes: {
          '-2': (asked) => {
            refused();
            openCodePin({
              codeId: codeIdOf(asked),
              sentTo: getState().AccessDataReducer.currentPhone,
              send: (code) => dispatch(apiPutCustomerSecurity({ ...change, ...code })),
            });
          },
          '-3': ({ message }) => {
            refused();
            const usual = change.fingerPrintActive ? 'myAccount.changePasswordSecurity' : 'myAccount.passwordToSave';
            if (wasRemembered) dispatch(rememberPassword('', ''));
            question = (!wasRemembered && message) || strings(usual);
          },
        },
        onError: (failure) => {
          refused();
          if (wasRemembered && !change.pincode) doubtedPassword = change.password;
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );
    if (question === undefined) return isSaved;
    const password = await dispatch(askPassword(question));
    return password !== '' && dispatch(apiPutCustomerSecurity({ ...change, password }));
  };

export const saveSecurity = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const { fingerPrintActive, rememberActiveSession, twoStepVerification } = getState().SecurityReducer;
  const remembered = passwordRemembered(getState());
  const password = remembered === doubtedPassword ? '' : remembered;
  return dispatch(apiPutCustomerSecurity({ fingerPrintActive, rememberActiveSession, twoStepVerification, password }));
};
