import { payByCards, usedCardsOf } from '../loyalty/cardPayments';
import { cartFor } from '../cart/cartFor';
import { linesOf, setLines } from '../cart/lines';
import { redeemCoupons } from '../loyalty/issuedCoupons';
import { settlePoints } from '../loyalty/points';
import { addPurchase } from '../purchases/purchases';
import { resettable } from '../state';
import { type Shopper, endPurchase, purchaseOf } from '../purchase';
import { holdOf, releaseSlot, slotOf } from './timeSlots';
import { titleOf } from './ways';

const numbers = resettable(() => 100_007_100);

export function nextNumber(): number {
  numbers.now += 1;
  return numbers.now;
}

/** Creates the order, empties the cart and clears the checkout choices. */
export function place(number: number, shopper: Shopper): void {
  const { customer } = shopper;
  const [spanish, english] = (['es', 'en'] as const).map((language) => cartFor({ ...shopper, language }));
  const cart = cartFor(shopper);
  const hold = holdOf(customer);
  const slot = hold && slotOf(hold.slot);
  const { shipping } = purchaseOf(customer);
  addPurchase({
    customer,
    id: String(number - 100_000_000),
    isOnline: true,
    time: Date.now(),
    lines: linesOf(customer.id),
    usedCards: usedCardsOf(shopper, cart),
    stage: 'received',
    cart: (language) => (language === 'es' ? spanish : english) ?? cart,
    way: shipping && {
      isPickup: shipping.method !== 'delivery',
      title: titleOf(shipping.method),
      address: shipping.address,
    },
    delivery: slot && { day: slot.date, from: slot.start_time, to: slot.end_time },
  });
  redeemCoupons(customer, cart.kupla_coupon_codes);
  settlePoints(shopper, cart);
  payByCards(shopper, cart, String(number));
  setLines(customer.id, []);
  endPurchase(customer);
  releaseSlot(customer);
}
