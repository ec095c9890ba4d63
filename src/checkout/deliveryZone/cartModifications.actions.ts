import { fetchQuery } from '@/api/fetchQuery';
import { type Result, hasNoResponse } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartModifications } from '@/checkout/checkout.endpoints';

const CART_CHANGED = '-6';

/** Shows the backend's message if the change of the store has changed the cart. */
const showModifications = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  const result = await dispatch(fetchQuery(getCartModifications()));
  if (result.is === 'refused' && result.code === CART_CHANGED && result.message) {
    AlertManager.singleAlert(result.message);
  }
  return result;
};

/** Repeats `showModifications` until there is a response, or the store has changed again. */
const showModificationsLater = (): AppThunk => (dispatch, getState) => {
  const { storeCode } = getState().UserReducer;
  const show: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
    if (getState().UserReducer.storeCode !== storeCode) return true;
    const result = await dispatch(showModifications());
    if (hasNoResponse(result)) return false;
    void dispatch(apiGetCart());
    return true;
  };
  void dispatch(retryLater('cart modifications', show));
};

/**
 * Call this after a change of the store. Shows the backend's message if the cart has changed, and refetches the cart.
 * If `refreshConfig` is true, also refetches the configuration.
 */
export const apiCartModifications =
  (refreshConfig: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(showModifications());
    // The customer has logged out, or the store has changed again.
    if (result.is === 'stale') return;
    if (hasNoResponse(result)) dispatch(showModificationsLater());
    // The loaded cart has the old store's prices.
    void dispatch(apiGetCart());
    // The new store has its own configuration. Fetch it even if the request for the changes has failed.
    if (refreshConfig) await dispatch(apiGetGlobalConfig({ changeLoading: false }));
  };
