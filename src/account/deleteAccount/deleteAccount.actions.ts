import { delCustomerAccount } from '@/api/account.endpoints';
import { callApi, showLost } from '@/api/callApi';
import { answerOf, outcomeOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { setUserLogout } from '../session/user.actions';
import { AccountConfigHelper } from './deleteAccount.rules';
import { DeleteAccountTypes, setLoadingState } from './deleteAccount.state';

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
          dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_SUCCESS, payload: answer });
          const { code, message } = outcomeOf(answer);
          AlertManager.singleAlertOneButton('', (String(code) === '0' && message) || '', leave);
        },
        onError: (failure) => {
          dispatch({ type: DeleteAccountTypes.GET_DELETE_ACCOUNT_FAILED });
          const { code, message } = answerOf(failure).outcome;
          AlertManager.singleAlert((Number(code) < 0 && message) || strings('error.server400'));
        },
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
      AccountConfigHelper.getConfirmText(config),
      strings('button.cancel'),
      strings('button.accept'),
      () => {},
      remove,
    );
  };
