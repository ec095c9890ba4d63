import type { Deduct } from '../checkoutChoices';
import { deductCoupons } from './coupons';
import { deductCredioraCode } from './credioraCode';
import { deductDiscountCards } from './discountCards';
import { deductGiftCard } from './giftCard';
import { deductPartnerPlan } from './partnerPlan';

/** Deductions after promotions and public discount codes, in the order in which they apply. */
export const deductions: readonly Deduct[] = [
  deductDiscountCards,
  deductCoupons,
  deductCredioraCode,
  deductPartnerPlan,
  deductGiftCard,
];
