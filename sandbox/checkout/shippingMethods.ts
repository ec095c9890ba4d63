/*
 * Works out what each shipping method costs a shopper, whether it is on offer, and which time
 * slots it has. The points in the cart decide the price, and that price then goes into the time
 * slots, where surcharges are added to it. Switches set by `switchShippingMethods` stay in shared
 * state and take precedence over what the store offers by default.
 */
import type { Shipping } from '@/checkout/checkout/checkout.rules';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { getCart } from '../cart/getCart';
import { freeShippingPoints } from '../configuration/loyalty';
import { translator } from '../configuration/texts';
import { dictionary, flag } from '../contract';
import { formatEuros } from '../money';
import { hasDelivery, pickupPoints } from '../places';
import type { Shopper } from '../checkoutChoices';
import { createResettableState } from '../state';
import { createTimeSlots } from './timeSlots';

/** Prices in cents. A shipping method is free if the products in the cart earn `freeFromPoints` points. */
const shippingMethods: Readonly<
  Record<Shipping, { cents: number; freeFromPoints: number; title: readonly [string, string] }>
> = {
  delivery: { cents: 595, freeFromPoints: freeShippingPoints.delivery, title: ['Envío a casa', 'Home delivery'] },
  pickup: { cents: 295, freeFromPoints: freeShippingPoints.pickup, title: ['Recogida en tienda', 'Store pickup'] },
  pickuppoint: {
    cents: 195,
    freeFromPoints: freeShippingPoints.pickupPoint,
    title: ['Punto de recogida', 'Pickup point'],
  },
  taquillas: { cents: 0, freeFromPoints: 0, title: ['Consigna', 'Locker'] },
};

/**
 * Reaching the threshold exactly is enough. Delivery costs 595 with one point less than
 * `freeFromPoints`, and 0 from that number on.
 */
export const getShippingPrice = (method: Shipping, points: number) =>
  points >= shippingMethods[method].freeFromPoints ? 0 : shippingMethods[method].cents;

export const getShippingTitle = (method: Shipping) => shippingMethods[method].title;

/**
 * A method without an entry isn't switched off: it follows the default of the store.
 */
const methodSwitches = createResettableState((): Readonly<Partial<Record<string, boolean>>> => ({}));

/** Switches shipping methods on or off. */
export function switchShippingMethods(body: unknown): void {
  // Merging keeps earlier switches: `{ pickup: false }` followed by `{ delivery: true }` leaves
  // both in force. For the same method, the later value wins.
  methodSwitches.now = { ...methodSwitches.now, ...dictionary(flag)(body, 'body') };
}

/** Pickup points only offer time slots within their opening hours. */
const createPickupPointSlots = (cents: number): TimeSlot[] =>
  pickupPoints.flatMap(({ id, opens, closes }) =>
    createTimeSlots('pickuppoint', cents, id).filter(
      ({ start_time, end_time }) => start_time >= opens && end_time <= closes,
    ),
  );

/** Shipping methods for the customer's purchase, with their time slots. */
export function getShippingMethods(shopper: Shopper) {
  const points = Number(getCart(shopper).total_vemitos_qty);
  const quote = (method: Shipping): ShippingMethodQuote => {
    // The slots start from this price, after any free shipping. With 595, a slot with a surcharge
    // of -100 shows 495 and one with 100 shows 695. With 0, they show 0 and 100, because
    // `createTimeSlots` doesn't go below zero.
    const cents = getShippingPrice(method, points);
    // `??` lets a switch set to false turn a method off, where `||` would fall through to the
    // default. Without a switch, pickup is active in every store, and the others need a store with
    // delivery.
    return {
      active: methodSwitches.now[method] ?? (hasDelivery(shopper.store) || method === 'pickup'),
      price: formatEuros(cents),
      cost: formatEuros(cents),
      carrier_title: translator(shopper.language)(...shippingMethods[method].title),
      vemitos_free: cents === 0,
      timeslots: method === 'pickuppoint' ? createPickupPointSlots(cents) : createTimeSlots(method, cents),
    };
  };
  // The key `pickup_point` differs from the method name. Switches are looked up by method, so they
  // need `pickuppoint`.
  return {
    delivery: quote('delivery'),
    pickup: quote('pickup'),
    pickup_point: quote('pickuppoint'),
    taquillas: quote('taquillas'),
  };
}
