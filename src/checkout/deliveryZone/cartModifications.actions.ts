import { fetchQuery } from '@/api/fetchQuery';
import { getCartModifications } from '@/api/checkout.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';

const CART_CHANGED = '-6';

/** Tells the customer what the move to another store did to the cart. */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCartModifications()));
    // The customer has left, or has moved on to another store.
    if (result.is === 'stale') return;
    if (result.is === 'refused' && result.code === CART_CHANGED && result.message) {
      AlertManager.singleAlert(result.message);
    }
    // The one that the app holds has the old store's prices.
    void dispatch(apiGetCart());
    // The store has changed whatever became of the check, and its configuration with it.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
