/*
 * Numbers orders and turns a customer's cart into a stored purchase. `placeOrder` first reads the
 * cart, reservation and choices, then records the purchase, settles coupons, points and cards, and
 * only then clears what it has read.
 */
import { chargeCards, getUsedCards } from '../loyalty/cardPayments';
import { getCart } from '../cart/getCart';
import { getCartLines, setCartLines } from '../cart/lines';
import { redeemCoupons } from '../loyalty/issuedCoupons';
import { applyOrderPoints } from '../loyalty/points';
import { addPurchase } from '../purchases/purchases';
import { createResettableState } from '../state';
import { type Shopper, clearCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';
import { getActiveReservation, releaseSlot, findSlot } from './timeSlots';
import { getShippingTitle } from './shippingMethods';

/**
 * The first order gets 100007101, as the counter goes up before it is returned.
 */
const lastOrderNumber = createResettableState(() => 100_007_100);

export function createOrderNumber(): number {
  lastOrderNumber.now += 1;
  return lastOrderNumber.now;
}

/**
 * Creates the order, and uses the customer's coupons, points and cards for it. Then clears the cart, the checkout
 * choices and the reserved time slot.
 */
export function placeOrder(number: number, shopper: Shopper): void {
  const { customer } = shopper;
  // Both languages are built now, because the cart is empty by the time the purchase is shown.
  const [spanish, english] = (['es', 'en'] as const).map((language) => getCart({ ...shopper, language }));
  const cart = getCart(shopper);
  const reservation = getActiveReservation(customer);
  // Without an active reservation `slot` is `undefined`, and the purchase is stored without a
  // delivery time.
  const slot = reservation && findSlot(reservation.slot);
  const { shipping } = getCheckoutChoices(customer);
  addPurchase({
    customer,
    id: String(number - 100_000_000),
    isOnline: true,
    time: Date.now(),
    lines: getCartLines(customer.id),
    usedCards: getUsedCards(shopper, cart),
    stage: 'received',
    cart: (language) => (language === 'es' ? spanish : english) ?? cart,
    shipping: shipping && {
      isPickup: shipping.method !== 'delivery',
      title: getShippingTitle(shipping.method),
      address: shipping.address,
    },
    delivery: slot && { day: slot.date, from: slot.start_time, to: slot.end_time },
  });
  // These calls use the cart built above, so coupons, points and card charges are all based on the
  // same contents.
  redeemCoupons(customer, cart.kupla_coupon_codes);
  applyOrderPoints(shopper, cart);
  chargeCards(shopper, cart, String(number));
  // Clearing comes last: the purchase and the card charges need the lines and choices that
  // disappear here.
  setCartLines(customer.id, []);
  clearCheckoutChoices(customer);
  releaseSlot(customer);
}
