import { AnalyticsManager } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { askForReview } from '@/platform/review';

/** Counts the purchase, and lets the phone ask what the customer thinks of the app. */
export const celebrate = (): AppThunk => (_, getState) => {
  const { AppReducer, CheckoutReducer, UserReducer } = getState();
  const { order } = CheckoutReducer;
  if (order.is !== 'made') return;
  AnalyticsManager.AnalyticsEventEcommercePurchase(String(order.id), order.total, UserReducer.storeCode);
  void askForReview({ android: Boolean(AppReducer.appAndroidRating), ios: Boolean(AppReducer.appIosRating) });
};
