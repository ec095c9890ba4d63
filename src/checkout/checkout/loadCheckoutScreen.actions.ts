import type { AppThunk } from '@/app/store';
import { apiGetCustomerCards } from '@/checkout/paymentData/paymentData.actions';
import { selectRewardsOfCart } from '@/checkout/rewards/rewardsSelection.actions';
import {
  apiGetMyScheduleReservation,
  selectReservedSlot,
} from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { getFindElement, getTimeSlots } from '@/checkout/scheduleReservation/slots.rules';
import { apiGetDoNotForget } from '@/checkout/shipping/doNotForget.actions';
import { apiGetPickupPoint, apiGetTaquilla } from '@/checkout/shipping/pickupPlaces.actions';
import { chooseLocker, chooseDeliveryMethod, choosePickupPoint } from '@/checkout/shipping/shipping.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import { apiGetWalletCardsWithRestrictions, apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { isChosen } from '@/ui/forms/rules/collectErrors';
import { shippingMethods } from './checkout.rules';
import { setCheckoutState } from './checkout.state';
import { checkSentOrders, runInOrderQueue } from './order.actions';

/** Selects the customer's usual shop, and the reserved time slot with its delivery method. */
const preselectDelivery = (): AppThunk => (dispatch, getState) => {
  dispatch(selectReservedSlot());
  const { CheckoutReducer, ScheduleReservationReducer, UserExtraInfoReducer } = getState();
  const { scheduleSelect: reserved, shippingMethod, taquillasSelect } = ScheduleReservationReducer;
  const shipping = shippingMethods.find(({ method }) => method === shippingMethod);
  const quote = shipping && CheckoutReducer[shipping.quoteField];
  // The delivery method may no longer be offered, even if its time slot is reserved.
  const isOffered = reserved && quote && quote.active && getFindElement(getTimeSlots(quote) ?? [], reserved);
  const slot = isOffered ? reserved : '';
  if (shipping && slot) {
    dispatch(chooseDeliveryMethod(shipping));
    if (slot.pickup_point) dispatch(choosePickupPoint(slot.pickup_point));
    if (isChosen(taquillasSelect)) dispatch(chooseLocker(taquillasSelect));
  }
  const { defaultPickupShop } = UserExtraInfoReducer;
  const shop = Number(defaultPickupShop) ? defaultPickupShop : 0;
  dispatch(setCheckoutState({ prop: 'scheduleDays', value: slot }));
  dispatch(setCheckoutState({ prop: 'scheduleHours', value: slot }));
  dispatch(setCheckoutState({ prop: 'shop', value: shop }));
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
  void dispatch(apiGetMyScheduleReservation());
  void dispatch(apiGetCustomerCards());
  dispatch(selectRewardsOfCart());
  dispatch(preselectDelivery());
  void dispatch(apiGetDoNotForget());
  void dispatch(apiGetTaquilla());
};
