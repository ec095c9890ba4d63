import { anyText, id, listOf, record, text } from '@/api/answer';
import { readReward } from '@/checkout/rewards/rewards.rules';
import { readChosenOption, readMeasure } from '../product/product.state';
import type { Cart, CartExtraInfo, CartItem } from './cart.state';

export const readLine = record<CartItem>(
  { item_id: id, product_id: id, name: anyText, qty: text },
  { sku: text, measure_unit: readMeasure, custom_options: listOf(readChosenOption) },
);

export const readExtraInfo = record<CartExtraInfo>({
  code: text,
  info: listOf(record<CartExtraInfo['info'][number]>({ key: text, value: anyText })),
});

export const readCart = record<Cart>(
  { items: listOf(readLine) },
  {
    vemitos_rewards_quote: listOf(readReward),
    kupla_coupon_codes: listOf(text),
    kupla_discount_split: listOf(record({ label: anyText })),
    bp_balance_info: listOf(text),
    extra_info: listOf(readExtraInfo),
  },
);
