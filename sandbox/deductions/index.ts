import type { Deduction } from '../purchase';
import { coupons } from './coupons';
import { credioraCode } from './credioraCode';
import { discountCards } from './discountCards';
import { giftCard } from './giftCard';
import { partnerPlan } from './partnerPlan';

/** What lowers the price of a purchase after the shop's own offers, in the order in which it is taken off. */
export const deductions: readonly Deduction[] = [discountCards, coupons, credioraCode, partnerPlan, giftCard];
