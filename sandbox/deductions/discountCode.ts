import type { BilingualText } from '../catalog/shelf';
import { translator } from '../configuration/texts';
import { type Shopper, getCheckoutChoices } from '../checkoutChoices';

type DiscountCode = { name: BilingualText; cents: number; minimum: number };

/** Public discount codes, with their value and the minimum purchase in cents. */
export const discountCodes: Readonly<Record<string, DiscountCode>> = {
  HOLA5: { name: 'Bienvenida: 5 € menos / Welcome: 5 € off', cents: 500, minimum: 2000 },
  FINDE10: { name: 'Fin de semana: 10 € menos / Weekend: 10 € off', cents: 1000, minimum: 6000 },
};

/** Discount of the code that the customer has entered, if the purchase is large enough. */
export function getAppliedDiscountCode({ customer, language }: Shopper, left: number) {
  const { code } = getCheckoutChoices(customer);
  const discountCode = code === undefined ? undefined : discountCodes[code];
  if (!discountCode || left < discountCode.minimum) return undefined;
  return { label: translator(language)(`Cupón ${code}`, `Coupon ${code}`), cents: discountCode.cents };
}
