import { delCustomerAccount, getCustomerInfo } from '@/api/account.endpoints';
import { sendRequest } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type Outcome, successMessageOf } from '@/api/outcome';
import { type MutationResult, isFailed } from '@/api/result';
import { isUnauthorized, showErrorVerbatim } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppDispatch, AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { AccountConfigHelper } from '../AccountConfigHelper';
import { isRememberedAs } from '../login/login.rules';
import { rememberPassword } from '../login/loginRemember.actions';
import { clearDataRememberLogin } from '../login/loginRemember.state';
import { setUserLogout } from '../session/user.actions';
import { DeleteAccountTypes, setLoadingState } from './deleteAccount.state';

/** What this device remembers for the next login goes with the account; another customer's name stays. */
const forgetCustomer = (): AppThunk => (dispatch, getState) => {
  const { emailOriginal: email, currentPhone: phone } = getState().AccessDataReducer;
  dispatch(rememberPassword('', ''));
  if (isRememberedAs({ email, phone }, getState().LoginRememberReducer)) dispatch(clearDataRememberLogin());
};

/** Whether the backend knows the session. Nothing when it can't be asked now. */
const hasSession: AppThunk<Promise<boolean | undefined>> = async (dispatch, getState) => {
  const result = await dispatch(sendRequest(getCustomerInfo(getState().UserReducer), { inBackground: true }));
  if (result.is === 'done') return true;
  return isUnauthorized(result) ? false : undefined;
};

/** The session goes with the account. One that had expired before proves nothing. */
const remove: AppThunk<Promise<MutationResult<Outcome>>> = async (dispatch) => {
  const hadSession = await dispatch(hasSession);
  const wasApplied = () => async (dispatch: AppDispatch) =>
    hadSession === true && (await dispatch(hasSession)) === false;
  return dispatch(mutate(delCustomerAccount(), { showsError: false, wasApplied }));
};

const setBusy = (value: boolean) => setLoadingState({ prop: 'isLoading', value });

/** Deletes the account. The session ends with it, or `close` runs once the customer has read it, as the backend wants. */
export const apiDelCustomerAccount =
  (close: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const result = await dispatch(runInQueue('deletion', remove, setBusy));
    if (!result || result.is === 'stale') return;
    if (isFailed(result)) {
      dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_FAILED });
      return showErrorVerbatim(result);
    }
    const { data } = result;
    dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_SUCCESS, payload: data });
    dispatch(forgetCustomer());
    // Without an answer, it is the session's end that tells.
    const isOver = !data || AccountConfigHelper.getLogout(getState().AppReducer.removeCustomer);
    const words = successMessageOf(data) || strings('deleteAccount.done');
    // At once: whatever the app asks for with it would be refused.
    if (isOver) dispatch(setUserLogout());
    AlertManager.singleAlertOneButton('', words, isOver ? () => {} : close);
  };

/** The same, after a question where the backend wants one. */
export const deleteAccount =
  (close: () => void): AppThunk =>
  (dispatch, getState) => {
    const config = getState().AppReducer.removeCustomer;
    const remove = () => void dispatch(apiDelCustomerAccount(close));
    if (!AccountConfigHelper.getShowConfirm(config)) return remove();
    AlertManager.singleAlertTwoButtons(
      undefined,
      AccountConfigHelper.getConfirmText(config) || strings('title.deleteAccount'),
      strings('button.cancel'),
      strings('button.accept'),
      () => {},
      remove,
    );
  };
