import type { Deduct } from '../checkoutChoices';
import { getCouponDeduction } from './coupons';
import { getCredioraCodeDeduction } from './credioraCode';
import { getDiscountCardDeduction } from './discountCards';
import { getGiftCardDeduction } from './giftCard';
import { getPartnerPlanDeduction } from './partnerPlan';

/** Deductions after promotions and public discount codes, in the order in which they apply. */
export const deductions: readonly Deduct[] = [
  getDiscountCardDeduction,
  getCouponDeduction,
  getCredioraCodeDeduction,
  getPartnerPlanDeduction,
  getGiftCardDeduction,
];
