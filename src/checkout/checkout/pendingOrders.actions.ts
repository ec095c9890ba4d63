import { isSameId } from '@/api/parser';
import { loadScreens } from '@/app/router/lazyScreen';
import type { AppThunk } from '@/app/store';
import { type CheckoutState, setCheckoutState } from './checkout.state';
import { isResultPending } from './order.rules';

const setKeptOrders = (value: CheckoutState['keptOrders']) => setCheckoutState({ prop: 'keptOrders', value });

/**
 * Keeps the customer's pending orders for their next login. The session may have expired while an order was being sent.
 */
export const keepPendingOrders = (): AppThunk => (dispatch, getState) => {
  const { AccessDataReducer, CheckoutReducer } = getState();
  const { order, earlierOrders, keptOrders } = CheckoutReducer;
  const { id: customerId } = AccessDataReducer;
  if (!customerId || !isResultPending(CheckoutReducer)) return;
  const ordersOfOthers = keptOrders.filter((kept) => !isSameId(kept.customerId, customerId));
  dispatch(setKeptOrders([...ordersOfOthers, { customerId, order, earlierOrders }]));
};

/**
 * Restores the orders that were kept for this customer at their last logout. Does nothing while the profile is missing.
 */
export const restorePendingOrders: AppThunk = (dispatch, getState) => {
  const { AccessDataReducer, CheckoutReducer } = getState();
  const { order, keptOrders } = CheckoutReducer;
  const own = keptOrders.find(({ customerId }) => isSameId(customerId, AccessDataReducer.id));
  if (!own || order.is !== 'notBegun') return;
  dispatch(setCheckoutState({ prop: 'order', value: own.order }));
  dispatch(setCheckoutState({ prop: 'earlierOrders', value: own.earlierOrders }));
  dispatch(setKeptOrders(keptOrders.filter((kept) => kept !== own)));
};

/** Resumes polling for orders that were pending when the app was closed, or when the same customer logged out. */
export const resumePendingOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(restorePendingOrders);
  const { CheckoutReducer: checkout } = getState();
  if (!isResultPending(checkout) || checkout.visit > 0) return;
  // If the screens can't be loaded, the app is probably offline. The next start tries again.
  const screens = await loadScreens().catch(() => undefined);
  if (screens) await dispatch(screens.resolvePendingOrder());
};
