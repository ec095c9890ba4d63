/** An amount of cents as the customer reads it: "1.234,50 €", with a blank that doesn't break. */
export function euros(cents: number): string {
  const [whole = '', decimals = ''] = (Math.abs(cents) / 100).toFixed(2).split('.');
  return `${cents < 0 ? '-' : ''}${whole.replaceAll(/\B(?=(?:\d{3})+$)/g, '.')},${decimals}\u00A0€`;
}

/** The cents of such an amount. */
export const centsOf = (money: string): number => Number(money.replaceAll(/[^\d-]/g, ''));
