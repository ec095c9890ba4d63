/** Formats cents as the backend does: "1.234,50 €", with a non-breaking space. */
export function formatEuros(cents: number): string {
  const [whole = '', decimals = ''] = (Math.abs(cents) / 100).toFixed(2).split('.');
  return `${cents < 0 ? '-' : ''}${whole.replaceAll(/\B(?=(?:\d{3})+$)/g, '.')},${decimals}\u00A0€`;
}

/** Parses the result of `formatEuros`. */
export const parseCents = (money: string): number => Number(money.replaceAll(/[^\d-]/g, ''));
