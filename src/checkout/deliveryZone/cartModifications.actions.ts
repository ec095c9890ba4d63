import { callApi } from '@/api/callApi';
import { getCartModifications } from '@/api/checkout.endpoints';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';

const CART_CHANGED = '-6';

const tellChange = ({ message }: Outcome) => {
  if (message) AlertManager.singleAlert(message);
};

/** Tells the customer what the move to another store did to the cart. */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(callApi(getCartModifications, { codes: { [CART_CHANGED]: tellChange }, onError: () => {} }));
    // The store has changed whatever became of the check, and its configuration with it.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
