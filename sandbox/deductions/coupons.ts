/*
 * Turns the coupon codes chosen at the checkout into one deduction, and lists the coupons that
 * took something off in the cart fields. Coupons apply in the order chosen, each to what the
 * earlier ones have left.
 */
import { getLinePrice, getLinesSoldIn } from '../cart/sums';
import { getCartLines } from '../cart/lines';
import { pickTranslation, menu } from '../catalog/articles';
import { issuedCoupons } from '../loyalty/issuedCoupons';
import { formatEuros } from '../money';
import { type Deduct, type Shopper, getCheckoutChoices } from '../checkoutChoices';

/** Price of the cart's articles in a category, in cents. */
function getCategoryTotal(category: string, { customer, store }: Shopper): number {
  const id = menu.find(({ name }) => name.startsWith(category))?.id ?? '';
  return getLinesSoldIn(getCartLines(customer.id), store)
    .filter(({ item }) => item.article.group.path.includes(id))
    .reduce((sum, line) => sum + getLinePrice(line, store), 0);
}

/** Calculates the discounts of the activated digital coupons. */
export const getCouponDeduction: Deduct = (shopper, purchase) => {
  let left = purchase;
  const used = (getCheckoutChoices(shopper.customer).coupons ?? []).flatMap((code) => {
    const coupon = issuedCoupons.get(code);
    // Compares the minimum with the full amount, not with `left`, so one coupon can't push the
    // next below its minimum.
    if (!coupon || purchase < coupon.minimum) return [];
    const { category, name } = coupon;
    // A coupon of 300 cents for a category with 180 cents in the cart takes off 180.
    const cents = Math.min(coupon.cents, left, category === undefined ? left : getCategoryTotal(category, shopper));
    left -= cents;
    return cents > 0 ? [{ code, label: pickTranslation(name, shopper.language), amount: formatEuros(cents) }] : [];
  });
  return {
    cents: purchase - left,
    cartFields: {
      kupla_coupon_codes: used.map(({ code }) => code),
      kupla_discount_split: used.map(({ label, amount }) => ({ label, amount })),
    },
  };
};
