import { fromBase64 } from '@/platform/base64';
import { type Amount, parseAmount, toBackendAmount } from '@/ui/format/money';
import type { PaperTicket, TicketItem } from './paperTicket.state';

/** Returns the sum with a decimal comma: "1234,50". */
export const formatSum = (amounts: readonly Amount[]): string =>
  toBackendAmount(amounts.reduce<number>((total, amount) => total + (parseAmount(amount) || 0), 0)).replace('.', ',');

export const hasDiscount = ({ discount_amount }: PaperTicket): boolean => Boolean(parseAmount(discount_amount));

/** Returns true if the customer got change. */
export const hasCashChange = ({ exchange_amount }: PaperTicket): boolean => Boolean(parseAmount(exchange_amount));

/** Returns false for a single piece: its price is the line's total. */
export const showsUnitPrice = ({ qty }: TicketItem): boolean => Boolean(qty) && parseAmount(qty) !== 1;

export const hasRaffle = ({ participations, raffle_title, anniversary_text }: PaperTicket): boolean =>
  Boolean(participations?.length && raffle_title && anniversary_text);

/** Decodes Base64 to text. Returns an empty string if it is invalid. */
export function decodeBase64Text(base64 = ''): string {
  try {
    const bytes = [...fromBase64(base64)].map((byte) => `%${byte.toString(16).padStart(2, '0')}`);
    return decodeURIComponent(bytes.join('')).trim();
  } catch {
    return '';
  }
}

/** Splits a text at the value between "#QR#" and "#/QR#", which is shown as a QR code. */
export function splitAtQrCode(text = ''): { above: string; code?: string; below?: string } {
  const [, above = text, code, below] = /^(.*?)#QR#(.*?)#\/QR#(.*)$/s.exec(text) ?? [];
  return { above, code, below };
}
