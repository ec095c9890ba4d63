import { formatEuros, parseAmount } from '@/ui/format/money';
import type { AppliedPromotion } from './promotion.state';

/** In "1.234 €", the dot separates thousands: no amount has three decimals. */
const THOUSANDS_PATTERN = /^\d{1,3}(\.\d{3})+$/;

function parseDiscount({ discount }: AppliedPromotion): number {
  const [written = ''] = /^[\d.,]+/.exec(discount.trim()) ?? [];
  return parseAmount(THOUSANDS_PATTERN.test(written) ? written.replaceAll('.', '') : written) || 0;
}

/** Returns the sum of all discounts, such as "-3,75 €". */
export const formatTotalDiscount = (promotions: readonly AppliedPromotion[]): string =>
  `-${formatEuros(promotions.reduce((total, promotion) => total + parseDiscount(promotion), 0))}`;
