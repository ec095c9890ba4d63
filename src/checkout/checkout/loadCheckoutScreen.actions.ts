import type { AppThunk } from '@/app/store';
import { apiGetCustomerCards } from '@/checkout/paymentData/paymentData.actions';
import { selectRewardsOfCart } from '@/checkout/rewards/rewardsSelection.actions';
import { selectReservedDelivery } from '@/checkout/scheduleReservation/reservedDelivery.actions';
import { refetchReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { apiGetDoNotForget } from '@/checkout/shipping/doNotForget.actions';
import { apiGetPickupPoint, apiGetTaquilla } from '@/checkout/shipping/pickupPlaces.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import { apiGetWalletCardsWithRestrictions, apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { setCheckoutState } from './checkout.state';
import { checkSentOrders, runInOrderQueue } from './order.actions';

/**
 * Selects the customer's usual shop, and the reserved time slot with its delivery method. Leaves the choice to the
 * customer if another device may have changed the reservation.
 */
const preselectDelivery = (): AppThunk => (dispatch, getState) => {
  const { ScheduleReservationReducer, UserExtraInfoReducer } = getState();
  if (ScheduleReservationReducer.isReservationUnsure) void dispatch(refetchReservation());
  else dispatch(selectReservedDelivery());
  const { defaultPickupShop } = UserExtraInfoReducer;
  dispatch(setCheckoutState({ prop: 'shop', value: Number(defaultPickupShop) ? defaultPickupShop : 0 }));
};

/** Fetches the data for the steps and preselects the delivery, unless the checkout shows the result of an order. */
export const loadCheckoutScreen = (): AppThunk => (dispatch, getState) => {
  const { page, pickup, pickupPoints } = getState().CheckoutReducer;
  if (page.is === 'result') return;
  // Also fetches the numbers of the existing orders, so that the app can recognise the next one as new.
  if (page.is === 'steps') void dispatch(runInOrderQueue(checkSentOrders({ inBackground: true })));
  void dispatch(apiGetWalletCheckoutInfo());
  void dispatch(apiGetWalletCards());
  void dispatch(apiGetWalletCardsWithRestrictions());
  if (pickup && pickup.active) void dispatch(apiGetShop());
  if (pickupPoints && pickupPoints.active) void dispatch(apiGetPickupPoint());
  void dispatch(apiGetCustomerCards());
  dispatch(selectRewardsOfCart());
  dispatch(preselectDelivery());
  void dispatch(apiGetDoNotForget());
  void dispatch(apiGetTaquilla());
};
