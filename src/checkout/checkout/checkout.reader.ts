import { flag, listOf, record, text } from '@/api/answer';
import { readCart } from '@/catalog/cart/cart.reader';
import { readTimeSlot } from '../scheduleReservation/scheduleReservation.state';
import type { Locker, OrderAnswer, ShippingMethodQuote, ShippingQuote } from './checkout.state';

const readMethod = record<ShippingMethodQuote>({}, { timeslots: listOf(readTimeSlot) });

export const readShippingQuote = record<ShippingQuote>(
  {},
  { cart_info: readCart, delivery: readMethod, pickup: readMethod, pickup_point: readMethod, taquillas: readMethod },
);

export const readLocker = record<Locker>({ id: text, name: text });

export const readOrderAnswer = record<OrderAnswer>(
  {},
  { order_id: text, order_increment_id: text, payment_redirect: flag, payment_redirect_url: text },
);
