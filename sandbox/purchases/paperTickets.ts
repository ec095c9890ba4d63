import type { Customer } from '../customers';
import { pastPurchase } from './past';
import type { Purchase } from './purchases';

/** Printed at a till for somebody who hadn't shown their code. */
const printed = (id: string) => ({
  id,
  /** What the receipt's QR code holds. It is drawn as `/media/qr/tickets/ID.png`. */
  code: `velmarket:tickets:${id}`,
  purchaseOf: (customer: Customer): Purchase => ({
    ...pastPurchase(Number(id), 1),
    customer,
    id,
    stage: 'delivered',
  }),
});

export const paperTickets = [printed('99001'), printed('99002')];
