import { sendRequest, watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type StatusBody, successMessageOf } from '@/api/statusBody';
import { type MutationResult, isFailed } from '@/api/result';
import { isUnauthorized, showErrorVerbatim } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppDispatch, AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { AccountConfigHelper } from '../AccountConfigHelper';
import { delCustomerAccount, getCustomerInfo } from '../account.endpoints';
import { isRememberedCustomer } from '../login/login.rules';
import { rememberPassword } from '../login/loginRemember.actions';
import { clearDataRememberLogin } from '../login/loginRemember.state';
import { setUserLogout } from '../session/user.actions';
import { DeleteAccountTypes, setLoadingState } from './deleteAccount.state';

/** Deletes the remembered password, and the remembered login unless it is another customer's. */
const forgetRememberedLogin = (): AppThunk => (dispatch, getState) => {
  const { emailOriginal: email, currentPhone: phone } = getState().AccessDataReducer;
  dispatch(rememberPassword('', ''));
  if (isRememberedCustomer({ email, phone }, getState().LoginRememberReducer)) dispatch(clearDataRememberLogin());
};

/** Asks the backend whether the session is valid. Returns `undefined` if that remains unknown. */
const checkSessionValid: AppThunk<Promise<boolean | undefined>> = async (dispatch, getState) => {
  const result = await dispatch(sendRequest(getCustomerInfo(getState().UserReducer), {}));
  if (result.is === 'done') return true;
  return isUnauthorized(result) ? false : undefined;
};

/**
 * Deletes the account. If the response gets lost, the end of the session proves the deletion, but only if the session
 * was valid before.
 */
const sendDeletion: AppThunk<Promise<MutationResult<StatusBody>>> = async (dispatch, getState) => {
  const isSessionOver = watchSession(getState);
  const wasValid = await dispatch(checkSessionValid);
  // Somebody else may have logged in meanwhile: don't delete their account.
  if (isSessionOver()) return { is: 'stale' };
  const wasApplied = () => async (dispatch: AppDispatch) =>
    wasValid === true && (await dispatch(checkSessionValid)) === false;
  return dispatch(mutate(delCustomerAccount(), { showsError: false, wasApplied }));
};

const setBusy = (value: boolean) => setLoadingState({ prop: 'isLoading', value });

/** Deletes the account and shows the result. After a deletion, `close` runs if the customer stays logged in. */
export const apiDelCustomerAccount =
  (close: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const result = await dispatch(runInQueue('deletion', sendDeletion, setBusy));
    if (!result || result.is === 'stale') return;
    if (isFailed(result)) {
      dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_FAILED });
      return showErrorVerbatim(result);
    }
    const { data } = result;
    dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_SUCCESS, payload: data });
    dispatch(forgetRememberedLogin());
    // Without a response, the deletion was proved by the end of the session.
    const endsSession = !data || AccountConfigHelper.getLogout(getState().AppReducer.removeCustomer);
    const message = successMessageOf(data) || strings('deleteAccount.done');
    // Don't wait until the message is closed: further requests would be refused.
    if (endsSession) dispatch(setUserLogout());
    AlertManager.singleAlertOneButton('', message, endsSession ? () => {} : close);
  };

/** Deletes the account, after a confirmation if the chain has configured one. */
export const deleteAccount =
  (close: () => void): AppThunk =>
  (dispatch, getState) => {
    const config = getState().AppReducer.removeCustomer;
    const isSessionOver = watchSession(getState);
    const deleteNow = () => {
      if (!isSessionOver()) void dispatch(apiDelCustomerAccount(close));
    };
    if (!AccountConfigHelper.getShowConfirm(config)) return deleteNow();
    AlertManager.confirm('', AccountConfigHelper.getConfirmText(config) || strings('title.deleteAccount'), deleteNow);
  };
