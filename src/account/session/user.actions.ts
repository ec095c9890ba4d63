import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearPersonalData } from '@/app/store/slice';
import { keepPendingOrders } from '@/checkout/checkout/pendingOrders.actions';
import { stopCountdown } from '@/checkout/scheduleReservation/reservation.timer';
import { analytics } from '@/platform/analytics';

/** Ends the session. The store, the postal code and what this device remembers stay. */
export const setUserLogout = (): AppThunk => (dispatch, getState) => {
  const { phoneId, tokenPush } = getState().AppReducer;
  dispatch(stopCountdown());
  dispatch(keepPendingOrders());
  dispatch(clearPersonalData());
  analytics.endIdentity();
  // Without a customer's token: from now on this device's push messages are nobody's.
  void dispatch(apiPostCustomerPushNotification(phoneId, tokenPush));
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
};
