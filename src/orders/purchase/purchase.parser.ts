import { type Parser, optionalText, flag, id, isRecord, listOf, record, text } from '@/api/parser';
import { parseExtraInfo } from '@/catalog/cart/cart.parser';
import { parseChosenOption, parseMeasure } from '@/catalog/product/product.state';
import type { Order, PurchaseAddress, PurchaseItem } from '../orders/orders.state';

const parseItem = record<PurchaseItem>(
  { name: optionalText, qty: text },
  {
    product_id: id,
    image: text,
    price: text,
    special_price: text,
    row_total: text,
    measure_unit: parseMeasure,
    custom_options: listOf(parseChosenOption),
  },
);

export const parseAddress = record<PurchaseAddress>(
  {},
  {
    firstname: text,
    lastname: text,
    street: text,
    city: text,
    postcode: text,
    region_label: text,
    telephone: text,
    delivery_date: text,
  },
);

/** Parsers of the fields that online orders and receipts share. */
export const purchaseFieldParsers = {
  order_id: id,
  created_at: text,
  status_code: text,
  status_label: text,
  shipping_status: text,
  grand_total: text,
  subtotal: text,
  discount_amount: text,
  bp_discount_amount: text,
  items: listOf(parseItem),
  shipping_address: parseAddress,
  delivery_date: text,
  can_show_map: flag,
  can_review_shipping: flag,
  shipping_review_done: flag,
};

type KuplaDiscount = NonNullable<Order['kupla_discount_split']>[number];

const parseOrderFields = record<Order>(
  { increment_id: id },
  {
    ...purchaseFieldParsers,
    state_code: text,
    shipping_amount: text,
    kupla_discount_split: listOf(record<KuplaDiscount>({ label: optionalText }, { amount: text })),
    vemitos_bags_reward: record({}, { discount_amount: text }),
    extra_info: listOf(parseExtraInfo),
    shipping_description: text,
    payment_description: text,
    comment: text,
    billing_address: parseAddress,
  },
);

/** Keeps an empty `state_code` as null: it means that no invoice can be requested. */
export const parseOrder: Parser<Order> = (received, onDrop) => {
  const order = parseOrderFields(received, onDrop);
  const isEmpty = isRecord(received) && (received.state_code === null || received.state_code === '');
  return order && isEmpty ? { ...order, state_code: null } : order;
};
