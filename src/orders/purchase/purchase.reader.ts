import { type Reader, anyText, flag, isRecord, listOf, record, text } from '@/api/answer';
import { readExtraInfo } from '@/catalog/cart/cart.reader';
import { readChosenOption, readMeasure } from '@/catalog/product/product.state';
import type { Order, PurchaseAddress, PurchaseItem } from '../orders/orders.state';

const readItem = record<PurchaseItem>(
  { name: anyText, qty: text },
  { product_id: text, measure_unit: readMeasure, custom_options: listOf(readChosenOption) },
);

/** What online orders and receipts have in common. */
export const purchaseMembers = {
  order_id: text,
  created_at: text,
  items: listOf(readItem),
  shipping_address: record<PurchaseAddress>(),
  can_show_map: flag,
  can_review_shipping: flag,
  shipping_review_done: flag,
};

const readKnown = record<Order>(
  { increment_id: text },
  {
    ...purchaseMembers,
    billing_address: record<PurchaseAddress>(),
    kupla_discount_split: listOf(record({ label: anyText })),
    extra_info: listOf(readExtraInfo),
  },
);

/** An order says something even by a `state_code` without a value. */
export const readOrder: Reader<Order> = (sent) => {
  const order = readKnown(sent);
  return order && isRecord(sent) && sent.state_code === null ? { ...order, state_code: null } : order;
};
