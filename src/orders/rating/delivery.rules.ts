import type { Id } from '@/api/parser';
import type { NamedPurchase } from '@/app/links/purchase';
import type { Purchase } from '../tickets/digitalTicket.state';

/** A purchase that was brought home, as opinions about that name it. */
export type Delivery = {
  id: Id;
  isTicket: boolean;
  /** How the purchase itself is loaded. */
  purchase: NamedPurchase;
};

/** There is none while the purchase is still to be loaded. */
export function deliveryOf(purchase: Purchase | null): Delivery | undefined {
  const { is_ticket, entity_id = '', order_id = '', increment_id = '' } = purchase ?? {};
  const isTicket = Boolean(is_ticket);
  const id = isTicket ? entity_id : order_id;
  return id ? { id, isTicket, purchase: { id: isTicket ? entity_id : increment_id, isTicket } } : undefined;
}
