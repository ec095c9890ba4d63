import { useState } from 'react';
import { isSameId } from '@/api/parser';
import type { NamedPurchase } from '@/app/links/purchase';
import { useAppSelector } from '@/app/store';
import { type Delivery, deliveryOf } from './delivery.rules';

/**
 * Returns the delivery of the purchase that was selected when the screen opened, or of `named` as soon as it is loaded.
 * Purchases that are selected later don't change it.
 */
export function useDelivery(named?: NamedPurchase): Delivery | undefined {
  const onShow = deliveryOf(useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop));
  const isWanted = !named || (onShow?.isTicket === named.isTicket && isSameId(onShow.purchase.id, named.id));
  const [delivery, setDelivery] = useState(isWanted ? onShow : undefined);
  if (!delivery && onShow && isWanted) setDelivery(onShow);
  return delivery;
}
