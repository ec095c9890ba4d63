import { formatEuros, parseAmount } from '@/ui/format/money';
import type { AppliedPromotion } from './promotion.state';

/** "1.234 €" is more than a thousand: no amount has three decimals. */
const THOUSANDS = /^\d{1,3}(\.\d{3})+$/;

function amountOf({ discount }: AppliedPromotion): number {
  const [written = ''] = /^[\d.,]+/.exec(discount.trim()) ?? [];
  return parseAmount(THOUSANDS.test(written) ? written.replaceAll('.', '') : written) || 0;
}

/** What the promotions take off in all: "-3,75 €". */
export const getTotalDiscount = (promotions: readonly AppliedPromotion[]): string =>
  `-${formatEuros(promotions.reduce((total, promotion) => total + amountOf(promotion), 0))}`;
