import { apiGetCustomerModalAlerts } from '@/account/modalAlerts/modalAlerts.actions';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { refetchCart } from '@/catalog/cart/cart.actions';
import { refreshReservation } from '@/checkout/scheduleReservation/reservedDelivery.actions';
import { apiGetGlobalConfig } from './app.actions';

/**
 * Refetches data that may have changed while the app was in the background. Does nothing while `AppGateScreen` is
 * visible, which fetches the data itself.
 */
export const apiCallsComingFromBackground = (): AppThunk => (dispatch, getState) => {
  if (RouteManager.currentScene() === RouteManager.app) return;
  if (isLoggedIn(getState())) {
    void dispatch(apiGetCustomerExtraInfo());
    void dispatch(refreshReservation());
    // The cart's own screen refetches it.
    if (RouteManager.sceneBehindLightBox() !== RouteManager.cart) void dispatch(refetchCart());
  }
  void dispatch(apiGetGlobalConfig({ changeLoading: false })).then(() => {
    // Notices are fetched last: if the backend has removed the store, the app has left it by now.
    if (isLoggedIn(getState()) && RouteManager.currentScene() === RouteManager.home)
      void dispatch(apiGetCustomerModalAlerts());
  });
};
