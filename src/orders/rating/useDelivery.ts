import { useState } from 'react';
import { useAppSelector } from '@/app/store';
import { type Delivery, deliveryOf } from './delivery.rules';

/** The delivery of the purchase that is on show when the scene opens, or as soon as there is one: no other afterwards. */
export function useDelivery(): Delivery | undefined {
  const purchase = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop);
  const [delivery, setDelivery] = useState(() => deliveryOf(purchase));
  const found = delivery ?? deliveryOf(purchase);
  if (!delivery && found) setDelivery(found);
  return delivery;
}
