import { type Reader, flag, id, listOf, record, text } from '@/api/answer';
import { readCart } from '@/catalog/cart/cart.reader';
import { readTimeSlot } from '../scheduleReservation/scheduleReservation.state';
import type { Locker, OrderAnswer, ShippingMethodQuote, ShippingQuote } from './checkout.state';

const readMethod = record<ShippingMethodQuote>(
  {},
  {
    active: flag,
    price: text,
    cost: text,
    carrier_title: text,
    vemitos_free: flag,
    timeslots: listOf(readTimeSlot),
  },
);

export const readShippingQuote = record<ShippingQuote>(
  {},
  {
    code: text,
    message: text,
    cart_info: readCart,
    delivery: readMethod,
    pickup: readMethod,
    pickup_point: readMethod,
    taquillas: readMethod,
  },
);

export const readLocker = record<Locker>({ id, name: text }, { address: text, store_code: text });

const readOrder = record<OrderAnswer>(
  {},
  { order_id: id, order_increment_id: id, payment_redirect: flag, payment_redirect_url: text },
);

/** It says which order was made, or on which page it is paid. */
export const readOrderAnswer: Reader<OrderAnswer> = (sent) => {
  const answer = readOrder(sent);
  const { payment_redirect_url: page, payment_redirect: isAtBank = Boolean(page) } = answer ?? {};
  const isWhole = isAtBank ? page : answer?.order_id || answer?.order_increment_id;
  return isWhole ? { ...answer, payment_redirect: isAtBank } : undefined;
};
