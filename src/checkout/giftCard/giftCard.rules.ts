import { parseAmount, toBackendAmount } from '@/ui/format/money';
import type { PlainTextKey } from '@/ui/texts';

/**
 * Parses the balance or the total, which limits the payment. If that fails, there is no limit: the backend also checks
 * the amount.
 */
function parseLimit(amount: string): number {
  const limit = parseAmount(amount);
  return Number.isNaN(limit) ? Infinity : limit;
}

/** Parses a typed amount into euros. */
export const parseEuros = (typed: string): number => Number(toBackendAmount(typed));

/** Returns the error of an amount to pay with a gift card, or `undefined` if it is valid. */
export function getAmountError(typed: string, balance: string, total: string): PlainTextKey | undefined {
  if (typed.trim() === '') return 'checkoutListGiftCard.messageEmpty';
  const amount = parseEuros(typed);
  const isRight = amount > 0 && amount <= parseLimit(balance) && amount < parseLimit(total);
  return isRight ? undefined : 'checkoutListGiftCard.messageLower';
}
