import type { CheckoutState } from '@/checkout/checkout/checkout.state';

export type CardField = keyof Pick<CheckoutState, 'cardCVV' | 'cardExpireDate' | 'cardNumber'>;

const removeNonDigits = (text: string) => text.replaceAll(/\D/g, '');

/** Formats "41111" as "4111 1". A space is added after every fourth digit. */
const groupDigits = (number: string) => removeNonDigits(number).replaceAll(/\d{4}/g, '$& ');

/** Formats "1/30", "0130" and autofill's "01/2030" as "01/30". The slash is added after the month. */
function formatExpiryDate(typed: string): string {
  // In "01/203", the "20" belongs to a year with four digits.
  const digits = removeNonDigits(typed.replace(/^\d\//, '0$&')).replace(/^(\d\d)20(?=\d)/, '$1');
  if (digits.length < 2) return digits;
  const month = Number(digits.slice(0, 2)) > 12 ? '12' : digits.slice(0, 2);
  return `${month}/${digits.slice(2, 4)}`;
}

/** Formats a card field while the customer types. Changes nothing while they delete. */
export function formatCardField(field: CardField, before: string, typed: string): string {
  if (typed.length <= before.length) return typed;
  // In "1/35", the customer may still be replacing the month: "11/35".
  if (field === 'cardExpireDate')
    return before.startsWith('/') && /^[01]/.test(typed) ? typed : formatExpiryDate(typed);
  // Don't format after a digit in the middle: the cursor would jump to the end.
  return field === 'cardNumber' && typed.startsWith(before) ? groupDigits(typed) : typed;
}
