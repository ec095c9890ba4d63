import { AnalyticsManager } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { setOrder } from '@/checkout/checkout/order.actions';
import { askForReview } from '@/platform/review';
import { getOrderTotal } from './result.rules';

/** The customer sees that the order was made: counts the purchase, and lets the phone ask what they think of the app. */
export const celebrate = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, CheckoutReducer, UserReducer } = getState();
  const { order } = CheckoutReducer;
  if (order.is !== 'made' || order.isSeen) return;
  dispatch(setOrder({ ...order, isSeen: true }));
  const total = getOrderTotal(getState()) ?? order.total;
  AnalyticsManager.AnalyticsEventEcommercePurchase(String(order.id), total, UserReducer.storeCode);
  void askForReview({ android: Boolean(AppReducer.appAndroidRating), ios: Boolean(AppReducer.appIosRating) });
};
