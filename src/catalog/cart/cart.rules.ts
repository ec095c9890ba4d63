import { strings } from '@/ui/texts';
import { getKgsAndGrs } from '../product/quantity.rules';
import { getProductShowUnit } from '../product/product.rules';
import type { ChosenOption, MeasureUnit } from '../product/product.state';
import { getterOf } from '../getter';
import type { Cart, CartExtraInfo, CartItem } from './cart.state';

// The cart

const ofCart = getterOf<Cart>();

export const getCartItems = ofCart('items', []);
export const getCartTotal = ofCart('grand_total', '');
export const getCartSubtotal = ofCart('subtotal', '');
export const getCartSubtotalWithDiscount = ofCart('subtotal_with_discount', '');
export const getCartShipping = ofCart('shipping_amount', '');
/** The number of articles that the cart's badge shows. */
export const getCartTotalItems = ofCart('total_items_qty', 0);
export const getCartTotalDiscount = ofCart('total_discount_amount', '');
export const getVemitosQuantity = ofCart('total_vemitos_qty', '');
export const getCartCouponCode = ofCart('coupon_code', '');
export const getCartCouponCodeCrediora = ofCart('crediora_coupon_code', '');
export const getCartCouponCodeCredioraDiscountAmount = ofCart('crediora_coupon_discount_amount', '');
export const getCartCouponCodeCredioraUse = ofCart('use_crediora_coupon', false);
export const getCartKuplaCouponsList = ofCart('kupla_discount_split', []);
export const getGiftCardDiscount = ofCart('gift_card_discount_amount', '');
export const getGiftCardDescription = ofCart('gift_card_discount_description', '');
export const getCartDiscount = ofCart('discount_amount', '');
export const getCartDiscountDescription = ofCart('discount_description', '');
export const getCartBPCard = ofCart('bp_card', '');
export const getCartBPBalanceInfo = ofCart('bp_balance_info', []);
export const getCartBPDiscountAmount = ofCart('bp_discount_amount', '');
export const getCartBPUseBPCard = ofCart('use_bp_card', false);
export const getCartBPBurnBPCard = ofCart('burn_bp_card', false);
export const getCartBPCanBurnBPCard = ofCart('can_burn_bp_card', false);
export const getZoneDescription = ofCart('zone_description', '');

/** The digital coupons' codes, then the discount code. */
export const getCartAppliedCoupons = (cart?: Cart | null): string[] =>
  [...(cart?.kupla_coupon_codes ?? []), getCartCouponCode(cart)].filter(Boolean);

type Info = CartExtraInfo['info'];

const infoOf = (code: string) => (cart?: Pick<Cart, 'extra_info'> | null) =>
  cart?.extra_info?.findLast((entry) => entry.code === code)?.info;

export const getCartAnniversaryInfo = infoOf('anniversary');
export const getBlackFriday = infoOf('blackfriday');

const valueOf = (info: Info, key: string) => info.findLast((entry) => entry.key === key)?.value ?? '';

export const getCartAnniversary = (info?: Info): { label: string; value: string } | undefined =>
  info && { label: valueOf(info, 'label'), value: valueOf(info, 'qty') };

export const getBlackFridayInfo = (info?: Info): { label: string; value: string; enable: boolean } | undefined =>
  info && {
    label: valueOf(info, 'label_info_checkout'),
    value: valueOf(info, 'info_checkout'),
    enable: valueOf(info, 'show_text_in_checkout') === '1',
  };

// A line

const ofLine = getterOf<Partial<CartItem>>();

export const getCartProductItemId = ofLine('item_id', '');
export const getCartProductId = ofLine('product_id', '');
export const getCartName = ofLine('name', '');
export const getCartQuantity = ofLine('qty', '');
export const getMinOrderQty = ofLine('min_order_qty', '');
export const getCartPrice = ofLine('price', '');
export const getCartSpecialPrice = ofLine('special_price', '');
export const getCartRowTotal = ofLine('row_total', '');
export const getCartProductPromotion = ofLine('promotion', '');
export const getCartProductVemitos = ofLine('vemitos_qty', '');
export const getCartProductHasVemitos = ofLine('has_vemitos', false);
export const getCartShowUnit = getProductShowUnit;

export const getCartProductMeasureUnit = (line?: Pick<CartItem, 'measure_unit'> | null): MeasureUnit | '' =>
  line?.measure_unit ?? '';

export const getCartProductImage = (line?: Pick<CartItem, 'image'> | null): string =>
  line?.image ? `${line.image}_1.jpg` : '';

export const getCartCustomOptions = (line?: Pick<CartItem, 'custom_options'> | null): ChosenOption[] =>
  (line?.custom_options ?? []).toSorted((a, b) => Number(a.position ?? 0) - Number(b.position ?? 0));

/** "Large - Sliced" */
export const getCartCustomOptionsLabel = (line?: Pick<CartItem, 'custom_options'> | null): string =>
  getCartCustomOptions(line)
    .map(({ value }) => value)
    .join(' - ');

/** The lines that the backend's refusal speaks of. It names products; "Milk" isn't meant where "Milk shake" is. */
export function getRefusedLines(lines: readonly CartItem[], refusal: string): CartItem[] {
  const named = lines.filter(({ name }) => name && refusal.includes(name));
  return named.filter(({ name }) => !named.some((other) => other.name !== name && other.name.includes(name)));
}

export const getUnitsLabel = (qty: string): string =>
  qty === '1' ? strings('label.unit.one') : strings('label.unit.other', { qty });

const grsLabel = (grs: number) => strings('cart.grs', { grs });

/** "1kg 250grs", or "3 uns."; nothing for a line that shows steppers. */
export function getCartQuantityLabel(line: Pick<CartItem, 'qty' | 'measure_unit' | 'custom_options'>): string {
  if (line.measure_unit !== 'KG') return line.custom_options?.length ? getUnitsLabel(line.qty) : '';
  const { kg, grs } = getKgsAndGrs(line.qty);
  return kg > 0 ? `${strings('cart.kgs', { count: kg })} ${grsLabel(grs)}` : grsLabel(grs);
}
