import { callApi } from '@/api/callApi';
import { getCartModifications } from '@/api/checkout.endpoints';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';

const CART_CHANGED = '-6';

const tellChange =
  ({ message }: Outcome): AppThunk =>
  (dispatch, getState) => {
    if (message) AlertManager.singleAlert(message);
    // The one that the app holds may have been read before the change.
    void dispatch(apiGetCart(getState().UserReducer));
  };

/** Tells the customer what the move to another store did to the cart. */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const codes = { [CART_CHANGED]: (outcome: Outcome) => dispatch(tellChange(outcome)) };
    await dispatch(callApi(getCartModifications, { codes, onError: () => {} }));
    // The store has changed whatever became of the check, and its configuration with it.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
