/*
 * Turns a customer's cart into an order and keeps the orders of each customer in memory. The
 * caller passes the order's number to `place`, which records the order, settles coupons, points
 * and cards from the same cart, and only then clears what the purchase used.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import type { Order } from '@/orders/orders/orders.state';
import { payByCards } from './cardPayments';
import { cartFor } from './cart/cartFor';
import { setLines } from './cart/lines';
import { speak } from './configuration/texts';
import { redeemCoupons } from './issuedCoupons';
import { settlePoints } from './points';
import { kept } from './state';
import { type Shopper, endPurchase } from './purchase';
import { holdOf, releaseSlot } from './timeSlots';

const placed = kept(() => new Map<string, readonly Order[]>());
const numbers = kept(() => 100_007_100);

/** The orders that a customer has placed here, the last one first. */
export const placedBy = ({ id }: Shopper['customer']): readonly Order[] => placed.now.get(id) ?? [];

/** "DD/MM/YYYY HH:mm:ss" */
const now = () => new Date().toLocaleString('es-ES', { dateStyle: 'short', timeStyle: 'medium' }).replace(',', '');

/**
 * Number 100007101 gives the `order_id` "7101" and the `increment_id` "100007101". Without a held
 * slot, `delivery_date` is undefined.
 */
function orderOf(number: number, shopper: Shopper, cart: Cart): Order {
  const slot = holdOf(shopper.customer)?.slot;
  return {
    order_id: String(number - 100_000_000),
    increment_id: String(number),
    created_at: now(),
    status_code: 'processing',
    status_label: speak(shopper.language)('En preparación', 'In preparation'),
    subtotal: cart.subtotal,
    discount_amount: cart.discount_amount,
    shipping_amount: cart.shipping_amount,
    grand_total: cart.grand_total,
    items: cart.items,
    delivery_date: slot?.date,
  };
}

/**
 * Counts up before it returns, so the first number is 100007101.
 */
export function nextNumber(): number {
  numbers.now += 1;
  return numbers.now;
}

/** Makes the order, and ends the purchase: the cart is empty, and the hour is the order's. */
export function place(number: number, shopper: Shopper): Order {
  const cart = cartFor(shopper);
  // Must run before `releaseSlot`, since the order takes its delivery date from the held slot.
  // Likewise, the cart is read before `setLines` empties it.
  const order = orderOf(number, shopper, cart);
  placed.now.set(shopper.customer.id, [order, ...placedBy(shopper.customer)]);
  redeemCoupons(shopper.customer, cart.kupla_coupon_codes);
  settlePoints(shopper, cart);
  payByCards(shopper, cart, String(number));
  setLines(shopper.customer.id, []);
  endPurchase(shopper.customer);
  releaseSlot(shopper.customer);
  return order;
}
