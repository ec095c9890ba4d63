import { delCustomerAccount } from '@/api/account.endpoints';
import { callApi, showLost } from '@/api/callApi';
import { type Failure, answerOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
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

const refuse =
  (failure: Failure): AppThunk =>
  (dispatch) => {
    dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_FAILED });
    const { code, message } = answerOf(failure).outcome;
    AlertManager.singleAlert((Number(code) < 0 && message) || strings('error.server400'));
  };

/** Deletes the account. Once the customer has read that, the session ends, or `close` runs, as the backend wants it. */
export const apiDelCustomerAccount =
  (close: () => void): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const leave = () => {
      if (AccountConfigHelper.getLogout(getState().AppReducer.removeCustomer)) dispatch(setUserLogout());
      else close();
    };
    return dispatch(
      callApi(delCustomerAccount, {
        busy: (value) => setLoadingState({ prop: 'isLoading', value }),
        onSuccess: (answer) => {
          const { code, message } = answer;
          // Nobody may believe that the account is gone while the backend still wants something.
          if (Number(code) < 0) return dispatch(refuse(answer));
          dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_SUCCESS, payload: answer });
          dispatch(forgetCustomer());
          const told = String(code) === '0' && message;
          AlertManager.singleAlertOneButton('', told || strings('deleteAccount.done'), leave);
        },
        onError: (failure) => dispatch(refuse(failure)),
        onLost: showLost,
      }),
    );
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
