import { flag, optional, record } from './contract';
import { kept } from './state';

/** What every customer has: a booked entry into a shop, an order on its way home, notices over the whole app. */
export const underWay = kept(() => ({ booking: false, delivery: false, notices: false }));

const changes = record({ booking: optional(flag), delivery: optional(flag), notices: optional(flag) });

export function changeUnderWay(given: unknown): void {
  const { now } = underWay;
  const { booking = now.booking, delivery = now.delivery, notices = now.notices } = changes(given, 'body');
  underWay.now = { booking, delivery, notices };
}
