/*
 * Switches sandbox-wide events on or off from one request body. The body is checked as a whole
 * before anything changes, and a flag that is left out keeps its state.
 */
import { flag, optional, record } from './contract';
import { setBookingsForAll } from './instore/entrySlots';
import { setOnItsWay } from './purchases/purchases';
import { createResettableState } from './state';

/** Whether customers get full-screen notices. */
export const fullScreenNotices = createResettableState(() => ({ notices: false }));

const eventChangesSchema = record({
  booking: optional(flag),
  delivery: optional(flag),
  ticketDelivery: optional(flag),
  notices: optional(flag),
});

export function changeSandboxEvents(body: unknown): void {
  // Only `notices` has its current value as the default, because its state is replaced below
  // without a check.
  const {
    booking,
    notices = fullScreenNotices.now.notices,
    delivery,
    ticketDelivery,
  } = eventChangesSchema(body, 'body');
  fullScreenNotices.now = { notices };
  if (booking !== undefined) setBookingsForAll(booking);
  if (delivery !== undefined) setOnItsWay('order', delivery);
  if (ticketDelivery !== undefined) setOnItsWay('ticket', ticketDelivery);
}
