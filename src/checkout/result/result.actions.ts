import { AnalyticsManager } from '@/app/analytics';
import type { AppThunk, RootState } from '@/app/store';
import { askForReview } from '@/platform/review';

/** An order was made, and paid where the bank's page took the money. */
export const isOrdered = ({ CheckoutReducer: checkout }: RootState): boolean =>
  Boolean(checkout.orderId || checkout.orderIncrementId) && !(checkout.paymentRedirect && !checkout.paymentWhitTPV);

/** Counts the purchase, and lets the phone ask what the customer thinks of the app. */
export const celebrate = (): AppThunk => (_, getState) => {
  const { AppReducer, CheckoutReducer, UserReducer } = getState();
  const { orderId, orderTotal } = CheckoutReducer;
  AnalyticsManager.AnalyticsEventEcommercePurchase(orderId, orderTotal, UserReducer.storeCode);
  void askForReview({ android: Boolean(AppReducer.appAndroidRating), ios: Boolean(AppReducer.appIosRating) });
};
