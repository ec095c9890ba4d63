import { type Parser, flag, id, listOf, record, text } from '@/api/parser';
import { parseCart } from '@/catalog/cart/cart.parser';
import { parseTimeSlot } from '../scheduleReservation/scheduleReservation.state';
import type { Locker, OrderResponse, ShippingMethodQuote, ShippingQuote } from './checkout.state';

const parseMethod = record<ShippingMethodQuote>(
  {},
  {
    active: flag,
    price: text,
    cost: text,
    carrier_title: text,
    vemitos_free: flag,
    timeslots: listOf(parseTimeSlot),
  },
);

export const parseShippingQuote = record<ShippingQuote>(
  {},
  {
    code: text,
    message: text,
    cart_info: parseCart,
    delivery: parseMethod,
    pickup: parseMethod,
    pickup_point: parseMethod,
    taquillas: parseMethod,
  },
);

export const parseLocker = record<Locker>({ id, name: text }, { address: text, store_code: text });

const parseOrderFields = record<OrderResponse>(
  {},
  { order_id: id, order_increment_id: id, payment_redirect: flag, payment_redirect_url: text },
);

/** A payment at the bank needs the URL of the bank's page. Any other order needs an id or a number. */
export const parseOrderResponse: Parser<OrderResponse> = (received, onDrop) => {
  const order = parseOrderFields(received, onDrop);
  const { payment_redirect_url: page, payment_redirect: isAtBank = Boolean(page) } = order ?? {};
  const isComplete = isAtBank ? page : order?.order_id || order?.order_increment_id;
  return isComplete ? { ...order, payment_redirect: isAtBank } : undefined;
};
