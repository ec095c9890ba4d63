import { optionalText, flag, id, listOf, number, oneOf, record, text, withFallback, type Parser } from '@/api/parser';
import { parseReward } from '@/checkout/rewards/rewards.rules';
import { ItemType, parseChosenOption, parseMeasure } from '../product/product.state';
import type { Cart, CartExtraInfo, CartItem } from './cart.state';

type KuplaDiscount = NonNullable<Cart['kupla_discount_split']>[number];

/** Makes a parser return an empty string for a missing or malformed field, so that the cart line isn't dropped. */
const emptyIfMissing =
  <Value>(parse: Parser<Value>): Parser<Value | ''> =>
  (received, onDrop) => {
    const value = parse(received);
    if (value === undefined) onDrop?.();
    return value ?? '';
  };

export const parseLine = record<CartItem>(
  { item_id: id, product_id: emptyIfMissing(id), name: emptyIfMissing(text), qty: emptyIfMissing(text) },
  {
    sku: text,
    min_order_qty: text,
    measure_unit: parseMeasure,
    show_unit: text,
    price: text,
    special_price: text,
    row_total: text,
    image: text,
    promotion: text,
    has_options: flag,
    item_type: oneOf(...Object.values(ItemType)),
    has_vemitos: flag,
    vemitos_qty: text,
    custom_options: listOf(parseChosenOption),
  },
);

export const parseExtraInfo = record<CartExtraInfo>({
  code: text,
  info: withFallback(listOf(record<CartExtraInfo['info'][number]>({ key: text, value: optionalText })), []),
});

export const parseCart = record<Cart>(
  { items: listOf(parseLine) },
  {
    grand_total: text,
    subtotal: text,
    subtotal_with_discount: text,
    shipping_amount: text,
    total_items_qty: number,
    total_vemitos_qty: text,
    vemitos_rewards_quote: listOf(parseReward),
    coupon_code: text,
    kupla_coupon_codes: listOf(text),
    kupla_discount_split: listOf(record<KuplaDiscount>({ label: optionalText }, { amount: text })),
    crediora_coupon_code: text,
    crediora_coupon_discount_amount: text,
    use_crediora_coupon: flag,
    gift_card_discount_amount: text,
    gift_card_discount_description: text,
    discount_amount: text,
    discount_description: text,
    total_discount_amount: text,
    bp_card: text,
    bp_balance_info: listOf(text),
    bp_discount_amount: text,
    use_bp_card: flag,
    burn_bp_card: flag,
    can_burn_bp_card: flag,
    zone_description: text,
    extra_info: listOf(parseExtraInfo),
  },
);
