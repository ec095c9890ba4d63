import { parseAmount, toBackendAmount } from '@/ui/format/money';
import type { PlainTextKey } from '@/ui/texts';

/** What isn't known limits nothing: the backend knows. */
function limitIn(amount: string): number {
  const limit = parseAmount(amount);
  return Number.isNaN(limit) ? Infinity : limit;
}

/** In euros, as the backend gets it. */
export const amountIn = (typed: string): number => Number(toBackendAmount(typed));

/** What is wrong with an amount that a card with this balance shall pay of a purchase, if anything. */
export function problemOf(typed: string, balance: string, total: string): PlainTextKey | undefined {
  if (typed.trim() === '') return 'checkoutListGiftCard.messageEmpty';
  const amount = amountIn(typed);
  const isRight = amount > 0 && amount <= limitIn(balance) && amount < limitIn(total);
  return isRight ? undefined : 'checkoutListGiftCard.messageLower';
}
