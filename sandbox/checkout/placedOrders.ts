import { chargeCards, usedCardsOf } from '../loyalty/cardPayments';
import { cartFor } from '../cart/cartFor';
import { linesOf, setLines } from '../cart/lines';
import { redeemCoupons } from '../loyalty/issuedCoupons';
import { bookPoints } from '../loyalty/points';
import { addPurchase } from '../purchases/purchases';
import { resettable } from '../state';
import { type Shopper, clearCheckoutChoices, checkoutChoicesOf } from '../checkoutChoices';
import { reservationOf, releaseSlot, slotOf } from './timeSlots';
import { shippingTitleOf } from './shippingMethods';

const lastOrderNumber = resettable(() => 100_007_100);

export function nextOrderNumber(): number {
  lastOrderNumber.now += 1;
  return lastOrderNumber.now;
}

/** Creates the order, empties the cart and clears the checkout choices. */
export function placeOrder(number: number, shopper: Shopper): void {
  const { customer } = shopper;
  const [spanish, english] = (['es', 'en'] as const).map((language) => cartFor({ ...shopper, language }));
  const cart = cartFor(shopper);
  const reservation = reservationOf(customer);
  const slot = reservation && slotOf(reservation.slot);
  const { shipping } = checkoutChoicesOf(customer);
  addPurchase({
    customer,
    id: String(number - 100_000_000),
    isOnline: true,
    time: Date.now(),
    lines: linesOf(customer.id),
    usedCards: usedCardsOf(shopper, cart),
    stage: 'received',
    cart: (language) => (language === 'es' ? spanish : english) ?? cart,
    shipping: shipping && {
      isPickup: shipping.method !== 'delivery',
      title: shippingTitleOf(shipping.method),
      address: shipping.address,
    },
    delivery: slot && { day: slot.date, from: slot.start_time, to: slot.end_time },
  });
  redeemCoupons(customer, cart.kupla_coupon_codes);
  bookPoints(shopper, cart);
  chargeCards(shopper, cart, String(number));
  setLines(customer.id, []);
  clearCheckoutChoices(customer);
  releaseSlot(customer);
}
