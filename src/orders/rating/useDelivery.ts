import { useState } from 'react';
import { isSameId } from '@/api/parser';
import type { NamedPurchase } from '@/app/links/purchase';
import { useAppSelector } from '@/app/store';
import { type Delivery, deliveryOf } from './delivery.rules';

/**
 * The delivery of the purchase that is on show when the scene opens, or of the named one as soon as it has been loaded:
 * no other afterwards.
 */
export function useDelivery(named?: NamedPurchase): Delivery | undefined {
  const onShow = deliveryOf(useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop));
  const isWanted = !named || (onShow?.isTicket === named.isTicket && isSameId(onShow.purchase.id, named.id));
  const [delivery, setDelivery] = useState(isWanted ? onShow : undefined);
  if (!delivery && onShow && isWanted) setDelivery(onShow);
  return delivery;
}
