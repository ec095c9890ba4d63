import type { Deduction } from '../checkoutChoices';
import { coupons } from './coupons';
import { credioraCode } from './credioraCode';
import { discountCards } from './discountCards';
import { giftCard } from './giftCard';
import { partnerPlan } from './partnerPlan';

/** Deductions after promotions and public discount codes, in the order in which they apply. */
export const deductions: readonly Deduction[] = [discountCards, coupons, credioraCode, partnerPlan, giftCard];
