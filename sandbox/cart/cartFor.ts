/*
 * Turns cart lines and checkout choices into the cart response that the app shows. One running
 * amount in cents, `left`, starts at the subtotal and goes down through promotions, coupons, the
 * discount code and the deductions, in this order. Each step sees only what the earlier ones have
 * left to pay, so moving a step changes the amounts. Shipping is added at the end and isn't
 * reduced by any of them.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import { translator } from '../configuration/texts';
import { deductions } from '../deductions';
import { discountCodeOn } from '../deductions/discountCode';
import { euros } from '../money';
import { type Shopper, checkoutChoicesOf } from '../checkoutChoices';
import { linesOf } from './lines';
import { DELIVERY, rewardsOf } from './rewards';
import { type Line, deliverable, cartItemOf, piecesOf, pointsOn, savedOn, subtotalOf } from './sums';

/** Cents to spend for each scratch card. */
const CENTS_PER_SCRATCH_CARD = 3000;

/** Value of a coupon bought with points, in cents. */
const REWARD_COUPON = 500;

/**
 * Zero gives an empty text instead of an amount. Other discounts are passed on as negative
 * amounts.
 */
const discountText = (cents: number) => (cents ? euros(-cents) : '');

export const cartFor = (shopper: Shopper): Cart => cartOf(linesOf(shopper.customer.id), shopper);

/** Error response to a cart change. It contains the unchanged cart. */
export const refusedCart = (message: string, shopper: Shopper): Response =>
  Response.json({ ...cartFor(shopper), code: '-1', message }, { status: 400 });

/** Calculates a cart response, with the discounts and shipping costs that the customer has chosen in the checkout. */
export function cartOf(all: readonly Line[], shopper: Shopper): Cart {
  const { customer, store, language } = shopper;
  const translate = translator(language);
  const lines = deliverable(all, store);
  const rewards = rewardsOf(shopper);
  const { shipping } = checkoutChoicesOf(customer);

  const subtotal = subtotalOf(lines, store);
  const saved = savedOn(lines, store);
  let left = subtotal - saved;
  // Counted after promotions but before coupons and codes: a subtotal of 6500 with 400 saved
  // leaves 6100, which gives 2 cards.
  const scratchCards = Math.floor(left / CENTS_PER_SCRATCH_CARD);

  const offers = [{ label: translate('Promociones', 'Promotions'), cents: saved }];
  // No offer takes more than is left: a coupon of 500 on a rest of 300 is listed with 300 and
  // leaves 0. The offer has to be listed before `left` changes, because both lines calculate the
  // same minimum.
  const applyOffer = (label: string, cents: number) => {
    offers.push({ label, cents: Math.min(cents, left) });
    left -= Math.min(cents, left);
  };
  for (const { type, name } of rewards) if (type === '2') applyOffer(name, REWARD_COUPON);
  const code = discountCodeOn(shopper, left);
  if (code) applyOffer(code.label, code.cents);
  const appliedOffers = offers.filter(({ cents }) => cents > 0);
  // Taken before the deductions run, so `discount_amount` leaves them out, while
  // `total_discount_amount` includes them.
  const discount = discountText(subtotal - left);

  // This map also lowers `left`, so the order of `deductions` matters. The returned fields are
  // spread last into the response and replace fields of the same name.
  const cartFields: Partial<Cart>[] = deductions.map((deduction) => {
    const deducted = deduction(shopper, left);
    left -= Math.min(deducted.cents, left);
    return deducted.cartFields;
  });
  // The app hides the discounts if the description is empty, and the total would look wrong.
  const fallbackDescription = left < subtotal ? translate('Tus cupones y tarjetas', 'Your coupons and cards') : '';
  const shippingCents = rewards.some(({ type }) => type === DELIVERY) ? 0 : (shipping?.cents ?? 0);

  return {
    code: '0',
    message: '',
    items: lines.map((line) => cartItemOf(line, shopper)),
    subtotal: euros(subtotal),
    discount_amount: discount,
    discount_description: appliedOffers.map(({ label }) => label).join(', ') || fallbackDescription,
    total_discount_amount: discountText(subtotal - left),
    subtotal_with_discount: euros(left),
    shipping_amount: shipping ? euros(shippingCents) : '',
    grand_total: euros(left + shippingCents),
    total_items_qty: piecesOf(lines),
    total_vemitos_qty: String(pointsOn(lines)),
    vemitos_rewards_quote: rewards,
    coupon_code: checkoutChoicesOf(customer).code ?? '',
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
