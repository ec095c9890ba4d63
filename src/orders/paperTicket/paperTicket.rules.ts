import { fromBase64 } from '@/platform/base64';
import { type Amount, parseAmount, toBackendAmount } from '@/ui/format/money';
import type { PaperTicket, TicketItem } from './paperTicket.state';

/** The sum of some amounts, as a till prints it: "1234,50". */
export const sumOf = (amounts: readonly Amount[]): string =>
  toBackendAmount(amounts.reduce<number>((total, amount) => total + (parseAmount(amount) || 0), 0)).replace('.', ',');

export const hasDiscount = ({ discount_amount }: PaperTicket): boolean => Boolean(parseAmount(discount_amount));

/** The customer got money back. */
export const hasChange = ({ exchange_amount }: PaperTicket): boolean => Boolean(parseAmount(exchange_amount));

/** One piece has no price but its own. */
export const hasUnitPrice = ({ qty }: TicketItem): boolean => Boolean(qty) && parseAmount(qty) !== 1;

export const hasRaffle = ({ participations, raffle_title, anniversary_text }: PaperTicket): boolean =>
  Boolean(participations?.length && raffle_title && anniversary_text);

/** The text that Base64 stands for; none where it can't be read. */
export function decoded(base64 = ''): string {
  try {
    const bytes = [...fromBase64(base64)].map((byte) => `%${byte.toString(16).padStart(2, '0')}`);
    return decodeURIComponent(bytes.join('')).trim();
  } catch {
    return '';
  }
}

/** A text around what it marks, between "#QR#" and "#/QR#", to be drawn as a code. */
export function cutAtCode(text = ''): { above: string; code?: string; below?: string } {
  const [, above = text, code, below] = /^(.*?)#QR#(.*?)#\/QR#(.*)$/s.exec(text) ?? [];
  return { above, code, below };
}
