import { AnalyticsManager } from '@/app/analytics';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { setOrder } from '@/checkout/checkout/order.actions';
import { isMadeButUnseen } from '@/checkout/checkout/order.rules';
import { askForReview } from '@/platform/review';
import { strings } from '@/ui/texts';
import { getOrderTotal } from './result.rules';

/**
 * Marks the new order as seen, and logs the purchase for analytics. If the configuration enables it, also lets the
 * phone ask for a review.
 */
export const onOrderSeen =
  (): AppThunk =>
  (dispatch, getState, { save }) => {
    const { AppReducer, CheckoutReducer, UserReducer } = getState();
    const { order } = CheckoutReducer;
    if (!isMadeButUnseen(order)) return;
    dispatch(setOrder({ ...order, isSeen: true }));
    // Save at once: the next start of the app shows orders again that aren't saved as seen.
    void save();
    const total = getOrderTotal(getState()) ?? order.total;
    AnalyticsManager.AnalyticsEventEcommercePurchase(String(order.id), total, UserReducer.storeCode);
    void askForReview({ android: Boolean(AppReducer.appAndroidRating), ios: Boolean(AppReducer.appIosRating) });
  };

/**
 * Shows the order's result in a dialog if the customer has closed the result page at once: the page may have appeared
 * just when they pressed Back.
 */
export const showResultIfUnseen = (): AppThunk => (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (!isMadeButUnseen(order)) return;
  const number = order.number && strings('orders.orderNumber', { order: String(order.number) });
  AlertManager.singleAlertOneButton(
    strings('checkout.paymentSuccess'),
    String(number),
    () => void dispatch(onOrderSeen()),
  );
};
