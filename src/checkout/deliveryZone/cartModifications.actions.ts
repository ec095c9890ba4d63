import { fetchQuery } from '@/api/fetchQuery';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartModifications } from '@/checkout/checkout.endpoints';

const CART_CHANGED = '-6';

/**
 * Call this after a change of the store. Shows the backend's message if the cart has changed, and refetches the cart.
 * If `refreshConfig` is true, also refetches the configuration.
 */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCartModifications()));
    // The customer has logged out, or the store has changed again.
    if (result.is === 'stale') return;
    if (result.is === 'refused' && result.code === CART_CHANGED && result.message) {
      AlertManager.singleAlert(result.message);
    }
    // The loaded cart has the old store's prices.
    void dispatch(apiGetCart());
    // The new store has its own configuration. Fetch it even if the request for the changes has failed.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
