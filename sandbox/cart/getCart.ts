/*
 * Calculates the complete cart response from stored lines and checkout choices, without changing
 * either. The sums work in cents and become text only in the returned object. `left` is what
 * remains to be paid, and promotions, coupons, the discount code and the deductions lower it one
 * after the other. Successful changes and refused ones both end here, so the app gets a full cart
 * in both cases.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import { translator } from '../configuration/texts';
import { deductions } from '../deductions';
import { getAppliedDiscountCode } from '../deductions/discountCode';
import { formatEuros } from '../money';
import { type Shopper, getCheckoutChoices } from '../checkoutChoices';
import { getCartLines } from './lines';
import { DELIVERY_REWARD_TYPE, getChosenRewards } from './rewards';
import {
  type Line,
  getLinesSoldIn,
  toCartItem,
  countCartPieces,
  getTotalPoints,
  getTotalDiscount,
  getSubtotal,
} from './sums';

/** Cents to spend for each scratch card. */
const CENTS_PER_SCRATCH_CARD = 3000;

/** Value of a coupon bought with points, in cents. */
const REWARD_COUPON_CENTS = 500;

const formatDiscountAmount = (cents: number) => (cents ? formatEuros(-cents) : '');

/**
 * Reads the stored lines on every call, so a change has to be stored with setCartLines before this
 * is called.
 */
export const getCart = (shopper: Shopper): Cart => createCart(getCartLines(shopper.customer.id), shopper);

/** Error response to a cart change. It contains the unchanged cart. */
export const refuseCartChange = (message: string, shopper: Shopper): Response =>
  Response.json({ ...getCart(shopper), code: '-1', message }, { status: 400 });

/** Calculates a cart response, with discounts and shipping costs. */
export function createCart(all: readonly Line[], shopper: Shopper): Cart {
  const { customer, store, language } = shopper;
  const translate = translator(language);
  // Lines that the store doesn't sell are missing from the response and from all sums, but they
  // stay in the stored cart.
  const lines = getLinesSoldIn(all, store);
  const rewards = getChosenRewards(shopper);
  const { shipping } = getCheckoutChoices(customer);

  const subtotal = getSubtotal(lines, store);
  const saved = getTotalDiscount(lines, store);
  // For example, 4000 minus 500 of promotions leaves 3500, and a coupon leaves 3000. A deduction
  // of 3200 is then cut to 3000, so `left` ends at 0, and with shipping of 395 the grand total is
  // 395.
  let left = subtotal - saved;
  const scratchCards = Math.floor(left / CENTS_PER_SCRATCH_CARD);

  const offers = [{ label: translate('Promociones', 'Promotions'), cents: saved }];
  const applyOffer = (label: string, cents: number) => {
    offers.push({ label, cents: Math.min(cents, left) });
    left -= Math.min(cents, left);
  };
  for (const { type, name } of rewards) if (type === '2') applyOffer(name, REWARD_COUPON_CENTS);
  // The code is evaluated on the amount after the coupons, not on the subtotal.
  const code = getAppliedDiscountCode(shopper, left);
  if (code) applyOffer(code.label, code.cents);
  // Offers that took nothing off, such as a coupon when `left` was already 0, aren't named in the
  // description.
  const appliedOffers = offers.filter(({ cents }) => cents > 0);
  const discount = formatDiscountAmount(subtotal - left);

  const cartFields: Partial<Cart>[] = deductions.map((deduction) => {
    const deducted = deduction(shopper, left);
    // A deduction may report more cents than are left. The minimum keeps the rest to pay from
    // going below zero.
    left -= Math.min(deducted.cents, left);
    return deducted.cartFields;
  });
  // The app hides the discounts if the description is empty, and the total would look wrong.
  const fallbackDescription = left < subtotal ? translate('Tus cupones y tarjetas', 'Your coupons and cards') : '';
  // The delivery reward makes the chosen shipping cost zero, which is still shown as an amount.
  // Without chosen shipping, `shipping_amount` is empty and nothing is added to the total.
  const shippingCents = rewards.some(({ type }) => type === DELIVERY_REWARD_TYPE) ? 0 : (shipping?.cents ?? 0);

  return {
    code: '0',
    message: '',
    items: lines.map((line) => toCartItem(line, shopper)),
    subtotal: formatEuros(subtotal),
    discount_amount: discount,
    discount_description: appliedOffers.map(({ label }) => label).join(', ') || fallbackDescription,
    total_discount_amount: formatDiscountAmount(subtotal - left),
    subtotal_with_discount: formatEuros(left),
    shipping_amount: shipping ? formatEuros(shippingCents) : '',
    grand_total: formatEuros(left + shippingCents),
    total_items_qty: countCartPieces(lines),
    total_vemitos_qty: String(getTotalPoints(lines)),
    vemitos_rewards_quote: rewards,
    coupon_code: getCheckoutChoices(customer).code ?? '',
    extra_info:
      scratchCards > 0
        ? [
            {
              code: 'anniversary',
              info: [
                { key: 'label', value: translate('Rascas de aniversario', 'Anniversary scratch cards') },
                { key: 'qty', value: String(scratchCards) },
              ],
            },
          ]
        : [],
    ...Object.assign({}, ...cartFields),
  };
}
