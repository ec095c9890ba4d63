import { flag, optional, record } from './contract';
import { kept } from './state';

/** What every customer has under way: a booked entry into a shop, an order on its way home. */
export const underWay = kept(() => ({ booking: false, delivery: false }));

const changes = record({ booking: optional(flag), delivery: optional(flag) });

export function changeUnderWay(given: unknown): void {
  const { booking = underWay.now.booking, delivery = underWay.now.delivery } = changes(given, 'body');
  underWay.now = { booking, delivery };
}
