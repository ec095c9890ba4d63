import type { Id } from '@/api/parser';
import type { PurchaseReference } from '@/app/links/purchase';
import type { Purchase } from '../tickets/digitalTicket.state';

/** A delivered purchase, as the rating requests need it. */
export type DeliveryToRate = {
  id: Id;
  isTicket: boolean;
  /** Identifies the purchase for `loadPurchase`. */
  purchase: PurchaseReference;
};

/** An online order and a purchase in a shop can have the same id. */
export const getDeliveryKey = ({ id, isTicket }: DeliveryToRate): string => `${isTicket ? 'ticket' : 'order'} ${id}`;

/** Returns `undefined` while the purchase's id is unknown. */
export function getDeliveryToRate(purchase: Purchase | null): DeliveryToRate | undefined {
  const { is_ticket, entity_id = '', order_id = '', increment_id = '' } = purchase ?? {};
  const isTicket = Boolean(is_ticket);
  const id = isTicket ? entity_id : order_id;
  return id ? { id, isTicket, purchase: { id: isTicket ? entity_id : increment_id, isTicket } } : undefined;
}
