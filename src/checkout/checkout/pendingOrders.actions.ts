import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { loadScreens } from '@/app/router/lazyScreen';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from './checkout.state';
import { getOwnOrders } from './order.rules';

/**
 * Shows the results that the customer hasn't seen yet, and polls for the missing ones. Does so once after each start of
 * the app and each login.
 */
export const resumePendingOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { AccessDataReducer, CheckoutReducer } = getState();
  // Without the customer's id, the app doesn't know whose orders are in the list.
  if (!AccessDataReducer.id && CheckoutReducer.sentOrders.length > 0) await dispatch(apiGetCustomerInfo());
  if (!getState().AccessDataReducer.id || getState().CheckoutReducer.areOrdersResumed) return;
  dispatch(setCheckoutState({ prop: 'areOrdersResumed', value: true }));
  if (getOwnOrders(getState()).length === 0) return;
  // If the screens can't be loaded, the app is probably offline. The next start tries again.
  const screens = await loadScreens().catch(() => undefined);
  if (screens) await dispatch(screens.resumeSentOrders());
};
