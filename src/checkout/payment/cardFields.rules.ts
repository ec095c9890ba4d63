import type { CheckoutState } from '@/checkout/checkout/checkout.state';

export type CardField = keyof Pick<CheckoutState, 'cardCVV' | 'cardExpireDate' | 'cardNumber'>;

const digitsOf = (text: string) => text.replaceAll(/\D/g, '');

/** "41111" is "4111 1". The blank comes with the fourth digit. */
const grouped = (number: string) => digitsOf(number).replaceAll(/\d{4}/g, '$& ');

/** "1/30", "0130" and, as autofill writes it, "01/2030" are "01/30". The slash comes with the month. */
function monthAndYear(typed: string): string {
  const digits = digitsOf(typed.replace(/^\d\//, '0$&')).replace(/^(\d\d)20(\d\d)$/, '$1$2');
  if (digits.length < 2) return digits;
  const month = Number(digits.slice(0, 2)) > 12 ? '12' : digits.slice(0, 2);
  return `${month}/${digits.slice(2, 4)}`;
}

/** What a field of a card holds after a change. Nothing is added while the customer deletes. */
export function formatCardField(field: CardField, before: string, typed: string): string {
  if (typed.length <= before.length) return typed;
  if (field === 'cardExpireDate') return monthAndYear(typed);
  // A digit in the middle must not send the cursor to the end.
  return field === 'cardNumber' && typed.startsWith(before) ? grouped(typed) : typed;
}
