import { flag, optional, record } from './contract';
import { sendOff } from './purchases/purchases';
import { kept } from './state';

/** What every customer has: a booked entry into a shop, notices over the whole app. */
export const underWay = kept(() => ({ booking: false, notices: false }));

const changes = record({
  booking: optional(flag),
  delivery: optional(flag),
  ticketDelivery: optional(flag),
  notices: optional(flag),
});

export function changeUnderWay(given: unknown): void {
  const { now } = underWay;
  const { booking = now.booking, notices = now.notices, delivery, ticketDelivery } = changes(given, 'body');
  underWay.now = { booking, notices };
  if (delivery !== undefined) sendOff('order', delivery);
  if (ticketDelivery !== undefined) sendOff('ticket', ticketDelivery);
}
