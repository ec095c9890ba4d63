import { selectOnlyDeliveryPostcode } from '@/account/session/session.rules';
import { isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerCards } from '@/checkout/paymentData/paymentData.actions';
import { selectRewardsOfCart } from '@/checkout/rewards/rewardsSelection.actions';
import { selectReservedDelivery } from '@/checkout/scheduleReservation/reservedDelivery.actions';
import { refetchReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { apiGetDoNotForget } from '@/checkout/shipping/doNotForget.actions';
import { apiGetPickupPoint, apiGetTaquilla } from '@/checkout/shipping/pickupPlaces.actions';
import { chooseDeliveryMethod, setCheckoutFields } from '@/checkout/shipping/shipping.actions';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { apiGetWalletCards } from '@/loyalty/wallet/wallet.actions';
import { apiGetWalletCardsWithRestrictions, apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { getSelectedMethod, shippingMethods } from './checkout.rules';
import { checkSentOrders, runInOrderQueue } from './order.actions';

/**
 * Selects the reserved time slot with its delivery method, unless the customer has tapped another method since. Leaves
 * the choice to the customer if another device may have changed the reservation. Also selects the customer's usual shop
 * if it is new.
 */
const preselectDelivery = (): AppThunk => (dispatch, getState) => {
  const { CheckoutReducer: checkout, ScheduleReservationReducer, UserExtraInfoReducer } = getState();
  if (ScheduleReservationReducer.isReservationUnsure) void dispatch(refetchReservation());
  else dispatch(selectReservedDelivery());
  const tapped = shippingMethods.find(({ method }) => method === checkout.tappedMethod);
  if (tapped && (checkout[tapped.quoteField] || {}).active && tapped !== getSelectedMethod(getState().CheckoutReducer))
    dispatch(chooseDeliveryMethod(tapped));
  const { defaultPickupShop } = UserExtraInfoReducer;
  const usualShop = Number(defaultPickupShop) ? defaultPickupShop : 0;
  if (!isSameId(usualShop, checkout.usualShop)) dispatch(setCheckoutFields({ shop: usualShop, usualShop }));
  // The form shows this postal code, and the customer can't change it.
  const only = selectOnlyDeliveryPostcode(getState());
  if (only) dispatch(setCheckoutFields({ postalCode: only }));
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
