import { callApi } from '@/api/callApi';
import { getCartModifications } from '@/api/checkout.endpoints';
import type { Outcome } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';

const CART_CHANGED = '-6';

const tell = ({ message }: Outcome) => (message ? AlertManager.singleAlert(message) : undefined);

/** Tells the customer what the move to another store did to the cart. */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(callApi(getCartModifications, { codes: { [CART_CHANGED]: tell }, onError: () => {} }));
    // The one that the app holds has the old store's prices.
    void dispatch(apiGetCart(getState().UserReducer));
    // The store has changed whatever became of the check, and its configuration with it.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
