import type { Customer } from '../customers';
import { createPastPurchase } from './past';
import type { Purchase } from './purchases';

/** Paper receipt of a purchase that isn't in any account yet. */
const paperTicket = (id: string) => ({
  id,
  /** Content of the receipt's QR code. Its image is `/media/qr/tickets/ID.png`. */
  code: `velmarket:tickets:${id}`,
  purchaseOf: (customer: Customer): Purchase => ({
    ...createPastPurchase(Number(id), 1),
    customer,
    id,
    stage: 'delivered',
  }),
});

export const paperTickets = [paperTicket('99001'), paperTicket('99002')];
