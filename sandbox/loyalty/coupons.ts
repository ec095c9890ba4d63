/*
 * Answers the requests that list a customer's coupons, choose them for the purchase and add new
 * ones by code. The list joins the coupons that the customer holds, described by `issuedCoupons`,
 * with the public discount codes. Choosing a coupon only records its code in the checkout choices;
 * `getCart` then tells which codes really count, and the list can be filtered by that. Owning a
 * coupon and choosing it are thus stored apart.
 */
import type { Coupon } from '@/loyalty/coupons/coupons.state';
import { getCart } from '../cart/getCart';
import { pickTranslation } from '../catalog/articles';
import { translator } from '../configuration/texts';
import { ContractError, flag, oneOf, optional, record, text } from '../contract';
import { timeInDays } from '../days';
import { discountCodes } from '../deductions/discountCode';
import { getCoupons, giveCoupon, issuedCoupons } from './issuedCoupons';
import { formatEuros } from '../money';
import { operation } from '../operation';
import { type Shopper, updateCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';

const isoTimeInDays = (days: number) => new Date(timeInDays(days)).toISOString();

/** Formats cents as "3 €". */
const formatValue = (cents: number) => `${cents / 100} €`;

type CouponContext = { shopper: Shopper; origin: string };

/**
 * Joins the customer's codes with the issued coupons. Returning an empty array from `flatMap`
 * drops a coupon, so the result holds either redeemed or unredeemed ones, depending on
 * `isRedeemed`.
 */
function getDigitalCoupons({ shopper: { customer, language }, origin }: CouponContext, isRedeemed: boolean): Coupon[] {
  return getCoupons(customer).flatMap(({ code, used }) => {
    const issued = issuedCoupons.get(code);
    // A coupon is still listed on its last day, when `until` is 0. Expiry matters only for
    // unredeemed coupons: PAN1, which ended two days ago, still appears among the redeemed ones.
    if (!issued || (used !== undefined) !== isRedeemed || (!isRedeemed && issued.until < 0)) return [];
    // A coupon that starts later is listed too, but as inactive: PESCADO4 has `from` 5.
    // `manual_selection` shows the customer's choice, even when the cart gives no discount for it.
    return {
      coupon_code: code,
      name: pickTranslation(issued.name, language),
      long_description: issued.terms ? pickTranslation(issued.terms, language) : '',
      image_url: issued.picture ? `${origin}/media/${issued.picture}` : '',
      balance: formatValue(issued.cents),
      start_date: isoTimeInDays(issued.from),
      end_date: isoTimeInDays(issued.until),
      last_use_date: used === undefined ? '' : new Date(used).toISOString(),
      manual_selection: getCheckoutChoices(customer).coupons?.includes(code) ?? false,
      is_active: issued.from <= 0,
      is_magento_coupon: false,
    };
  });
}

/** Customers with digital coupons also see the public discount codes. */
function getDiscountCodeCoupons({ shopper: { customer, language } }: CouponContext): Coupon[] {
  // Redeemed coupons count here as well, since they stay in the customer's list.
  if (getCoupons(customer).length === 0) return [];
  const translate = translator(language);
  // At most one public code can be marked as selected, because the checkout choices hold a single
  // `code`, next to a list of digital coupons. The end date moves along, 30 days from the day of
  // the request.
  return Object.entries(discountCodes).map(([code, { name, cents, minimum }]) => ({
    coupon_code: code,
    name: pickTranslation(name, language),
    long_description: translate(
      `Para compras desde ${formatEuros(minimum)}. Solo uno de estos códigos por compra.`,
      `For purchases from ${formatEuros(minimum)} on. Only one of these codes for each purchase.`,
    ),
    balance: formatValue(cents),
    end_date: isoTimeInDays(30),
    manual_selection: getCheckoutChoices(customer).code === code,
    is_active: true,
    realm: 'Online',
    is_magento_coupon: true,
  }));
}

/**
 * Refusals that the customer should read are returned as a body with code -1, while a successful
 * change returns code 0.
 */
const errorBody = (message: string) => ({ code: '-1', message });

const trueOrFalse = oneOf('true', 'false');

export const couponOperations = [
  operation(
    'GET',
    'kupla/coupons',
    {
      token: 'customer',
      query: {
        active: oneOf('true'),
        valid: optional(oneOf('true')),
        used: trueOrFalse,
        checkout: trueOrFalse,
        applied: optional(trueOrFalse),
      },
    },
    ({ query: { used, valid, applied }, origin, ...shopper }) => {
      const isRedeemed = used === 'true';
      // Both flags must agree: used=true needs valid=true, and used=false must come without
      // `valid`. For example, used=true alone compares true with false and throws.
      if (isRedeemed !== (valid === 'true'))
        throw new ContractError('valid=true goes with used=true, and with nothing else');
      const context = { shopper, origin };
      // Public codes are left out of the redeemed list, as no use of them is recorded per customer
      // here.
      const items = [...getDigitalCoupons(context, isRedeemed), ...(isRedeemed ? [] : getDiscountCodeCoupons(context))];
      // Without the `applied` filter the cart isn't needed, so it isn't worked out.
      if (applied === undefined) return { items };
      const { kupla_coupon_codes: codes = [], coupon_code: code = '' } = getCart(shopper);
      const isApplied = ({ coupon_code }: Coupon) => [...codes, code].includes(coupon_code);
      // applied=false gives the complement: coupons that the cart doesn't count, including those
      // chosen without effect.
      return { items: items.filter((coupon) => isApplied(coupon) === (applied === 'true')) };
    },
  ),

  operation(
    'POST',
    'kupla/coupons/active',
    { token: 'customer', body: { activeCouponRequest: record({ coupon_code: text, active: flag }) } },
    ({ customer, language, body }) => {
      const { coupon_code: code, active } = body.activeCouponRequest;
      // The code must match exactly here, whereas adding a coupon ignores case.
      const coupon = getCoupons(customer).find((coupon) => coupon.code === code);
      if (!coupon) throw new ContractError(`the customer has no coupon "${code}"`, 404);
      if (coupon.used !== undefined) {
        return errorBody(translator(language)('Ya has usado este cupón.', 'You have used this coupon already.'));
      }
      // Taking the code out first keeps it from being listed twice. With A and B chosen,
      // activating A again gives B, A, and deactivating A gives B. Whether the cart meets the
      // coupon's conditions isn't checked here, so a coupon can be chosen before its products are
      // added.
      const others = (getCheckoutChoices(customer).coupons ?? []).filter((other) => other !== code);
      updateCheckoutChoices(customer, { coupons: active ? [...others, code] : others });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'kupla/coupons/add',
    { token: 'customer', body: { addCouponRequest: record({ coupon_code: text }) } },
    ({ customer, language, body }) => {
      const translate = translator(language);
      const typed = body.addCouponRequest.coupon_code;
      // Codes are stored in capitals, so "verano6" finds VERANO6. The message below quotes what
      // was typed.
      const code = typed.toUpperCase();
      const issued = issuedCoupons.get(code);
      if (!issued) return errorBody(translate(`El cupón «${typed}» no existe.`, `There is no coupon “${typed}”.`));
      if (issued.until < 0) return errorBody(translate('Este cupón ha caducado.', 'This coupon has expired.'));
      // A redeemed coupon is still in the list, so it can't be added for a second use.
      if (getCoupons(customer).some((coupon) => coupon.code === code)) {
        return errorBody(translate('Ya tienes este cupón.', 'You have this coupon already.'));
      }
      giveCoupon(customer, code);
      return { code: '0', message: '' };
    },
  ),
];
