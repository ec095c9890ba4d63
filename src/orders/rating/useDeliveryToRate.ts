import { useState } from 'react';
import { isSameId } from '@/api/parser';
import type { PurchaseReference } from '@/app/links/purchase';
import { useAppSelector } from '@/app/store';
import { type DeliveryToRate, getDeliveryToRate } from './delivery.rules';

/**
 * Returns the delivery of the purchase that was selected when the screen opened, or of `purchase` as soon as it is
 * loaded. Purchases that are selected later don't change it.
 */
export function useDeliveryToRate(purchase?: PurchaseReference): DeliveryToRate | undefined {
  const selected = getDeliveryToRate(useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop));
  const isWanted =
    !purchase || (selected?.isTicket === purchase.isTicket && isSameId(selected.purchase.id, purchase.id));
  const [delivery, setDelivery] = useState(isWanted ? selected : undefined);
  if (!delivery && selected && isWanted) setDelivery(selected);
  return delivery;
}
