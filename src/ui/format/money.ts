/** An amount of euros as the backend, a form or the app itself gives it. */
export type Amount = number | string | null | undefined;

/**
 * Reads an amount, whichever way it is written: 1234.5, "1234.50", "1.234,50 €".
 * A comma marks the decimals and the points before it the thousands; a text without a comma has a decimal point,
 * unless its points can only be those of thousands ("1.234.567").
 */
export function parseAmount(amount: Amount): number {
  if (typeof amount === 'number') return amount;
  const text = (amount ?? '').replaceAll(/[^\d,.-]/g, '');
  const decimal = text.includes(',') || /\..*\./.test(text) ? text.replaceAll('.', '').replace(',', '.') : text;
  return decimal === '' ? Number.NaN : Number(decimal);
}

const cents = (amount: Amount) => {
  const value = parseAmount(amount);
  // 1.005 is stored a little below itself; the tiny push brings it back before it is rounded.
  return Number.isFinite(value) ? Math.round((Math.abs(value) + 1e-9) * 100) * Math.sign(value) : 0;
};

/** The amount as the backend gets it: "1234.50". */
export const toBackendAmount = (amount: Amount): string => (cents(amount) / 100).toFixed(2);

/** The amount as the customer reads it: "1.234,50 €". What can't be read is nothing: "0,00 €". */
export function formatEuros(amount: Amount): string {
  const [whole = '0', decimals] = toBackendAmount(amount).split('.');
  return `${whole.replaceAll(/\B(?=(?:\d{3})+$)/g, '.')},${decimals} €`;
}
