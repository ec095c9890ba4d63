import { type Reader, anyText, flag, id, isRecord, listOf, record, text } from '@/api/answer';
import { readExtraInfo } from '@/catalog/cart/cart.reader';
import { readChosenOption, readMeasure } from '@/catalog/product/product.state';
import type { Order, PurchaseAddress, PurchaseItem } from '../orders/orders.state';

const readItem = record<PurchaseItem>(
  { name: anyText, qty: text },
  {
    product_id: id,
    image: text,
    price: text,
    special_price: text,
    row_total: text,
    measure_unit: readMeasure,
    custom_options: listOf(readChosenOption),
  },
);

export const readAddress = record<PurchaseAddress>(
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

/** What online orders and receipts have in common. */
export const purchaseMembers = {
  order_id: id,
  created_at: text,
  status_code: text,
  status_label: text,
  shipping_status: text,
  grand_total: text,
  subtotal: text,
  discount_amount: text,
  bp_discount_amount: text,
  items: listOf(readItem),
  shipping_address: readAddress,
  delivery_date: text,
  can_show_map: flag,
  can_review_shipping: flag,
  shipping_review_done: flag,
};

type Discount = NonNullable<Order['kupla_discount_split']>[number];

const readKnown = record<Order>(
  { increment_id: id },
  {
    ...purchaseMembers,
    state_code: text,
    shipping_amount: text,
    kupla_discount_split: listOf(record<Discount>({ label: anyText }, { amount: text })),
    vemitos_bags_reward: record({}, { discount_amount: text }),
    extra_info: listOf(readExtraInfo),
    shipping_description: text,
    payment_description: text,
    comment: text,
    billing_address: readAddress,
  },
);

/** An order says something even by a `state_code` without a value. */
export const readOrder: Reader<Order> = (sent) => {
  const order = readKnown(sent);
  return order && isRecord(sent) && sent.state_code === null ? { ...order, state_code: null } : order;
};
