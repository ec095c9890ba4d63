import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearPersonalData } from '@/app/store/slice';
import { endCartTimers } from '@/catalog/cart/cart.actions';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { clearDataCheckout } from '@/checkout/checkout/checkout.state';
import { clearNewDataCards } from '@/checkout/paymentData/paymentData.state';
import { timeCancel } from '@/checkout/scheduleReservation/reservation.timer';
import { clearDataList } from '@/content/lists/lists.state';
import { leaveFastPass } from '@/instore/fastPass/fastPass.actions';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { clearWalletData } from '@/loyalty/wallet/wallet.state';
import { clearDataOrders } from '@/orders/orders/orders.state';
import { clearDataDigitalTicket } from '@/orders/tickets/digitalTicket.state';
import { clearDataTrackingDelivery } from '@/orders/tracking/trackingDelivery.state';
import { clearAccessData } from '../accessData/accessData.state';
import { clearAddresses } from '../addresses/addresses.state';
import { clearDataAlerts } from '../alerts/alerts.state';
import { clearDataModalAlerts } from '../modalAlerts/modalAlerts.state';
import { clearDataLogin } from '../login/login.state';
import { clearDataRegister } from '../register/register.state';
import { clearDataExtraInfo, setUserExtraInfoState } from './extraInfo.state';
import { releasePlace } from './place.actions';
import { clearUserSession } from './user.state';

/** Ends the session. The store, the postal code and what this device remembers stay. */
export const setUserLogout = (): AppThunk => (dispatch, getState) => {
  const { phoneId, tokenPush } = getState().AppReducer;
  const { corrivelaRealPostcode } = getState().UserExtraInfoReducer;
  // Without a customer's token: from now on this device's push messages are nobody's.
  void dispatch(apiPostCustomerPushNotification(phoneId, tokenPush));
  endCartTimers();
  releasePlace();
  dispatch(clearDataCart());
  dispatch(clearDataCheckout());
  dispatch(timeCancel());
  dispatch(clearWalletData());
  dispatch(clearUserSession());
  dispatch(clearDataExtraInfo());
  dispatch(clearAccessData());
  dispatch(clearAddresses());
  dispatch(clearNewDataCards());
  dispatch(clearDataOrders());
  dispatch(clearDataList());
  dispatch(clearDataLogin());
  dispatch(clearDataRegister());
  dispatch(leaveFastPass());
  dispatch(setCurrentShop(null));
  dispatch(clearDataDigitalTicket());
  dispatch(clearDataAlerts());
  dispatch(clearDataTrackingDelivery());
  dispatch(clearDataModalAlerts());
  dispatch(clearPersonalData());
  // It belongs to the store, and leads out of it again.
  dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: corrivelaRealPostcode }));
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
};
