import { flag, optional, record } from './contract';
import { setBookingsForAll } from './instore/entrySlots';
import { startDelivery } from './purchases/purchases';
import { createResettableState } from './state';

/** Whether customers get full-screen notices. */
export const sandboxEvents = createResettableState(() => ({ notices: false }));

const eventChangesSchema = record({
  booking: optional(flag),
  delivery: optional(flag),
  ticketDelivery: optional(flag),
  notices: optional(flag),
});

export function changeSandboxEvents(body: unknown): void {
  const { booking, notices = sandboxEvents.now.notices, delivery, ticketDelivery } = eventChangesSchema(body, 'body');
  sandboxEvents.now = { notices };
  if (booking !== undefined) setBookingsForAll(booking);
  if (delivery !== undefined) startDelivery('order', delivery);
  if (ticketDelivery !== undefined) startDelivery('ticket', ticketDelivery);
}
