/** Amount in euros, from the backend, a form or the app. */
export type Amount = number | string | null | undefined;

/**
 * Parses an amount: 1234.5, "1234.50" or "1.234,50 €". With a comma, points separate thousands. Without one, a single
 * point is the decimal point, and several points separate thousands ("1.234.567").
 */
export function parseAmount(amount: Amount): number {
  if (typeof amount === 'number') return amount;
  const text = (amount ?? '').replaceAll(/[^\d,.-]/g, '');
  const decimal = text.includes(',') || /\..*\./.test(text) ? text.replaceAll('.', '').replace(',', '.') : text;
  return decimal === '' ? Number.NaN : Number(decimal);
}

const toCents = (amount: Amount) => {
  const value = parseAmount(amount);
  // Floating-point numbers store 1.005 as slightly less. Adding a tiny amount rounds it correctly.
  return Number.isFinite(value) ? Math.round((Math.abs(value) + 1e-9) * 100) * Math.sign(value) : 0;
};

/** Formats an amount for the backend: "1234.50". */
export const toBackendAmount = (amount: Amount): string => (toCents(amount) / 100).toFixed(2);

/** Formats an amount for the customer: "1.234,50 €". An invalid amount becomes "0,00 €". */
export function formatEuros(amount: Amount): string {
  const [whole = '0', decimals] = toBackendAmount(amount).split('.');
  return `${whole.replaceAll(/\B(?=(?:\d{3})+$)/g, '.')},${decimals} €`;
}
