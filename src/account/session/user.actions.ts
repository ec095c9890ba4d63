import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearPersonalData } from '@/app/store/slice';
import { stopCountdown } from '@/checkout/scheduleReservation/reservation.timer';
import { analytics } from '@/platform/analytics';
import { setUserDataProps } from './user.state';

/** Ends the session, and opens the home. The store, the postal code and the remembered login stay on the device. */
export const setUserLogout = (): AppThunk => (dispatch, getState) => {
  const { phoneId, tokenPush } = getState().AppReducer;
  dispatch(stopCountdown());
  dispatch(clearPersonalData());
  dispatch(setUserDataProps({ prop: 'hasOthersPlace', value: true }));
  analytics.endIdentity();
  // Register the device for a guest: it must not get this customer's push messages any more.
  void dispatch(apiPostCustomerPushNotification(phoneId, tokenPush));
  openHome();
};
