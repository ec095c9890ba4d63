import type { AppThunk } from '@/app/store';
import { apiGetCustomerCards } from '@/checkout/paymentData/paymentData.actions';
import {
  apiGetMyScheduleReservation,
  selectReservedSlot,
} from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { getFindElement, getTimeSlots } from '@/checkout/scheduleReservation/slots.rules';
import { apiGetDoNotForget } from '@/checkout/shipping/doNotForget.actions';
import { apiGetPickupPoint, apiGetTaquilla } from '@/checkout/shipping/places.actions';
import { chooseLocker, chooseMethod, choosePickupPoint } from '@/checkout/shipping/shipping.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import { apiGetWalletCardsWithRestrictions, apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { isChosen } from '@/ui/forms/rules/errorsOf';
import { shippingMethods } from './checkout.rules';
import { setCheckoutState } from './checkout.state';
import { resolvePendingOrder, rememberExistingOrders } from './order.actions';
import { hasResult } from './order.rules';

/** The shop at which the customer usually collects, and the hour that is held for them already, with its way. */
const chooseAsBefore = (): AppThunk => (dispatch, getState) => {
  dispatch(selectReservedSlot());
  const { CheckoutReducer, ScheduleReservationReducer, UserExtraInfoReducer } = getState();
  const { scheduleSelect: held, shippingMethod, taquillasSelect } = ScheduleReservationReducer;
  const way = shippingMethods.find(({ method }) => method === shippingMethod);
  const quote = way && CheckoutReducer[way.quote];
  // A way may be offered no longer, also when its hour is held.
  const isOffered = held && quote && quote.active && getFindElement(getTimeSlots(quote) ?? [], held);
  const slot = isOffered ? held : '';
  if (way && slot) {
    dispatch(chooseMethod(way));
    if (slot.pickup_point) dispatch(choosePickupPoint(slot.pickup_point));
    if (isChosen(taquillasSelect)) dispatch(chooseLocker(taquillasSelect));
  }
  const { defaultPickupShop } = UserExtraInfoReducer;
  const shop = Number(defaultPickupShop) ? defaultPickupShop : 0;
  dispatch(setCheckoutState({ prop: 'scheduleDays', value: slot }));
  dispatch(setCheckoutState({ prop: 'scheduleHours', value: slot }));
  dispatch(setCheckoutState({ prop: 'shop', value: shop }));
};

/** Reads all that the steps offer, side by side. The result of an order needs none of it. */
export const openCheckout = (): AppThunk => (dispatch, getState) => {
  const { order, pickup, pickupPoints } = getState().CheckoutReducer;
  if (hasResult(order)) return;
  if (order.is === 'notBegun') void dispatch(rememberExistingOrders());
  // The bank's page, where it is on show, says itself how it ends.
  if (order.is === 'unknown') void dispatch(resolvePendingOrder());
  void dispatch(apiGetWalletCheckoutInfo());
  void dispatch(apiGetWalletCards());
  void dispatch(apiGetWalletCardsWithRestrictions());
  if (pickup && pickup.active) void dispatch(apiGetShop());
  if (pickupPoints && pickupPoints.active) void dispatch(apiGetPickupPoint());
  void dispatch(apiGetMyScheduleReservation());
  void dispatch(apiGetCustomerCards());
  dispatch(chooseAsBefore());
  void dispatch(apiGetDoNotForget());
  void dispatch(apiGetTaquilla());
};
