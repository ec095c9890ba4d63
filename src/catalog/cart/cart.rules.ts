import { strings } from '@/ui/texts';
import { getKgsAndGrs } from '../product/quantity.rules';
import { getProductShowUnit } from '../product/product.rules';
import type { ChosenOption, MeasureUnit } from '../product/product.state';
import { getterOf } from '../getter';
import type { Cart, CartExtraInfo, CartItem } from './cart.state';

// Cart

const cartGetter = getterOf<Cart>();

export const getCartItems = cartGetter('items', []);
export const getCartTotal = cartGetter('grand_total', '');
export const getCartSubtotal = cartGetter('subtotal', '');
export const getCartSubtotalWithDiscount = cartGetter('subtotal_with_discount', '');
export const getCartShipping = cartGetter('shipping_amount', '');
export const getCartTotalItems = cartGetter('total_items_qty', 0);
export const getCartTotalDiscount = cartGetter('total_discount_amount', '');
export const getVemitosQuantity = cartGetter('total_vemitos_qty', '');
export const getCartCouponCode = cartGetter('coupon_code', '');
export const getCartCouponCodeCrediora = cartGetter('crediora_coupon_code', '');
export const getCartCouponCodeCredioraDiscountAmount = cartGetter('crediora_coupon_discount_amount', '');
export const getCartCouponCodeCredioraUse = cartGetter('use_crediora_coupon', false);
export const getCartKuplaCouponsList = cartGetter('kupla_discount_split', []);
export const getGiftCardDiscount = cartGetter('gift_card_discount_amount', '');
export const getGiftCardDescription = cartGetter('gift_card_discount_description', '');
export const getCartDiscount = cartGetter('discount_amount', '');
export const getCartDiscountDescription = cartGetter('discount_description', '');
export const getCartBPCard = cartGetter('bp_card', '');
export const getCartBPBalanceInfo = cartGetter('bp_balance_info', []);
export const getCartBPDiscountAmount = cartGetter('bp_discount_amount', '');
export const getCartBPUseBPCard = cartGetter('use_bp_card', false);
export const getCartBPBurnBPCard = cartGetter('burn_bp_card', false);
export const getCartBPCanBurnBPCard = cartGetter('can_burn_bp_card', false);
export const getZoneDescription = cartGetter('zone_description', '');

/** Returns the codes of the digital coupons, followed by the discount code. */
export const getCartAppliedCoupons = (cart?: Cart | null): string[] =>
  [...(cart?.kupla_coupon_codes ?? []), getCartCouponCode(cart)].filter(Boolean);

type ExtraInfoEntries = CartExtraInfo['info'];

const extraInfoGetter = (code: string) => (cart?: Pick<Cart, 'extra_info'> | null) =>
  cart?.extra_info?.findLast((entry) => entry.code === code)?.info;

export const getCartAnniversaryInfo = extraInfoGetter('anniversary');
export const getBlackFriday = extraInfoGetter('blackfriday');

const findInfoValue = (info: ExtraInfoEntries, key: string) => info.findLast((entry) => entry.key === key)?.value ?? '';

/** Returns the label and value of the totals' row about the anniversary campaign. */
export const getCartAnniversary = (info?: ExtraInfoEntries): { label: string; value: string } | undefined =>
  info && { label: findInfoValue(info, 'label'), value: findInfoValue(info, 'qty') };

/** Returns the text about the seasonal sale in the checkout. `enable` is true if it must be shown. */
export const getBlackFridayInfo = (
  info?: ExtraInfoEntries,
): { label: string; value: string; enable: boolean } | undefined =>
  info && {
    label: findInfoValue(info, 'label_info_checkout'),
    value: findInfoValue(info, 'info_checkout'),
    enable: findInfoValue(info, 'show_text_in_checkout') === '1',
  };

// Lines

const lineGetter = getterOf<Partial<CartItem>>();

export const getCartProductItemId = lineGetter('item_id', '');
export const getCartProductId = lineGetter('product_id', '');
export const getCartName = lineGetter('name', '');
export const getCartQuantity = lineGetter('qty', '');
export const getMinOrderQty = lineGetter('min_order_qty', '');
export const getCartPrice = lineGetter('price', '');
export const getCartSpecialPrice = lineGetter('special_price', '');
export const getCartRowTotal = lineGetter('row_total', '');
export const getCartProductPromotion = lineGetter('promotion', '');
export const getCartProductVemitos = lineGetter('vemitos_qty', '');
export const getCartProductHasVemitos = lineGetter('has_vemitos', false);
export const getCartShowUnit = getProductShowUnit;

export const getCartProductMeasureUnit = (line?: Pick<CartItem, 'measure_unit'> | null): MeasureUnit | '' =>
  line?.measure_unit ?? '';

export const getCartProductImage = (line?: Pick<CartItem, 'image'> | null): string =>
  line?.image ? `${line.image}_1.jpg` : '';

export const getCartCustomOptions = (line?: Pick<CartItem, 'custom_options'> | null): ChosenOption[] =>
  (line?.custom_options ?? []).toSorted((a, b) => Number(a.position ?? 0) - Number(b.position ?? 0));

/** Returns the chosen options, such as "Large - Sliced". */
export const getCartCustomOptionsLabel = (line?: Pick<CartItem, 'custom_options'> | null): string =>
  getCartCustomOptions(line)
    .map(({ value }) => value)
    .join(' - ');

/**
 * Returns the lines whose names appear in an error message of the backend. If it is about "Milk shake", the line "Milk"
 * isn't meant.
 */
export function getRefusedLines(lines: readonly CartItem[], refusal: string): CartItem[] {
  const named = lines.filter(({ name }) => name && refusal.includes(name));
  return named.filter(({ name }) => !named.some((other) => other.name !== name && other.name.includes(name)));
}

export const getUnitsLabel = (qty: string): string =>
  qty === '1' ? strings('label.unit.one') : strings('label.unit.other', { qty });

const getGramsLabel = (grs: number) => strings('cart.grs', { grs });

/**
 * Returns a quantity such as "1kg 250grs" or "3 uns.". Returns an empty string for a product that is sold by units and
 * has no options.
 */
export function getCartQuantityLabel(line: Pick<CartItem, 'qty' | 'measure_unit' | 'custom_options'>): string {
  if (line.measure_unit !== 'KG') return line.custom_options?.length ? getUnitsLabel(line.qty) : '';
  const { kg, grs } = getKgsAndGrs(line.qty);
  return kg > 0 ? `${strings('cart.kgs', { count: kg })} ${getGramsLabel(grs)}` : getGramsLabel(grs);
}
