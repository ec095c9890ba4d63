/*
 * Quotes the shipping methods for a shopper's cart: price, title, availability and time slots.
 * `waysFor` reads the points once, and its inner `quote` combines them with the table `ways` and
 * the switches in `offered`. Those switches are shared by all shoppers and last until they are
 * changed or the state is reset.
 */
import type { Shipping } from '@/checkout/checkout/checkout.rules';
import type { ShippingMethodQuote } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { cartFor } from '../cart/cartFor';
import { freeFrom } from '../configuration/loyalty';
import { speak } from '../configuration/texts';
import { dictionary, flag } from '../contract';
import { euros } from '../money';
import { isDelivering, pickupPoints } from '../places';
import type { Shopper } from '../purchase';
import { resettable } from '../state';
import { timeSlots } from './timeSlots';

/** Prices of the shipping methods in cents, and the points in the cart that make them free. */
const ways: Readonly<Record<Shipping, { cents: number; enough: number; title: readonly [string, string] }>> = {
  delivery: { cents: 595, enough: freeFrom.delivery, title: ['Envío a casa', 'Home delivery'] },
  pickup: { cents: 295, enough: freeFrom.pickup, title: ['Recogida en tienda', 'Store pickup'] },
  pickuppoint: { cents: 195, enough: freeFrom.pickupPoint, title: ['Punto de recogida', 'Pickup point'] },
  taquillas: { cents: 0, enough: 0, title: ['Consigna', 'Locker'] },
};

/**
 * The price is either the full amount or 0, with nothing in between. Pickup costs 295 below
 * `enough` points and 0 at or above it. Lockers cost 0 in both cases.
 */
export const priceOf = (method: Shipping, points: number) => (points >= ways[method].enough ? 0 : ways[method].cents);

export const titleOf = (method: Shipping) => ways[method].title;

/**
 * Starts empty, so that at first every method follows the rule for the store in `waysFor`.
 */
const offered = resettable((): Readonly<Partial<Record<string, boolean>>> => ({}));

/** Switches shipping methods on or off. */
export function changeWays(given: unknown): void {
  // Builds a new object instead of changing the old one, which is read-only by type. Methods that
  // `given` doesn't name keep their switch.
  offered.now = { ...offered.now, ...dictionary(flag)(given, 'body') };
}

/** Pickup points only offer time slots within their opening hours. */
const slotsAtPoints = (cents: number): TimeSlot[] =>
  pickupPoints.flatMap(({ id, opens, closes }) =>
    timeSlots('pickuppoint', cents, id).filter(({ start_time, end_time }) => start_time >= opens && end_time <= closes),
  );

/** Shipping methods for the customer's purchase, with their time slots. */
export function waysFor(shopper: Shopper) {
  // Converted once, so that all four quotes compare the same number with their thresholds.
  const points = Number(cartFor(shopper).total_vemitos_qty);
  const quote = (method: Shipping): ShippingMethodQuote => {
    const cents = priceOf(method, points);
    // A switch wins in both directions: true offers a method even where the store doesn't deliver,
    // and false withdraws even pickup. `vemitos_free` follows from the price being 0, so it is
    // also true for lockers, whatever the cart holds.
    return {
      active: offered.now[method] ?? (isDelivering(shopper.store) || method === 'pickup'),
      price: euros(cents),
      cost: euros(cents),
      carrier_title: speak(shopper.language)(...ways[method].title),
      vemitos_free: cents === 0,
      timeslots: method === 'pickuppoint' ? slotsAtPoints(cents) : timeSlots(method, cents),
    };
  };
  // The names on the left belong to the response. `pickuppoint` on the right must stay as it is,
  // because it selects the table row and the slots at the pickup points.
  return {
    delivery: quote('delivery'),
    pickup: quote('pickup'),
    pickup_point: quote('pickuppoint'),
    taquillas: quote('taquillas'),
  };
}
