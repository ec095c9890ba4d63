/*
 * Holds the switch for notices and passes the other changes on to the modules that keep bookings
 * and deliveries.
 */
import { flag, optional, record } from './contract';
import { bookForAll } from './instore/entrySlots';
import { startDelivery } from './purchases/purchases';
import { resettable } from './state';

/** Whether customers get full-screen notices. */
export const underWay = resettable(() => ({ notices: false }));

const changes = record({
  booking: optional(flag),
  delivery: optional(flag),
  ticketDelivery: optional(flag),
  notices: optional(flag),
});

/**
 * A field left out changes nothing, while `false` switches its subject off. That is why the checks
 * compare with `undefined`. `notices` falls back to its current value.
 */
export function changeUnderWay(body: unknown): void {
  const { booking, notices = underWay.now.notices, delivery, ticketDelivery } = changes(body, 'body');
  underWay.now = { notices };
  if (booking !== undefined) bookForAll(booking);
  if (delivery !== undefined) startDelivery('order', delivery);
  if (ticketDelivery !== undefined) startDelivery('ticket', ticketDelivery);
}
