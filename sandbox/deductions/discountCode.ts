import type { Names } from '../catalog/shelf';
import { speak } from '../configuration/texts';
import { type Shopper, purchaseOf } from '../purchase';

type DiscountCode = { name: Names; cents: number; least: number };

/** Public discount codes, with their value and the minimum purchase in cents. */
export const discountCodes: Readonly<Record<string, DiscountCode>> = {
  HOLA5: { name: 'Bienvenida: 5 € menos / Welcome: 5 € off', cents: 500, least: 2000 },
  FINDE10: { name: 'Fin de semana: 10 € menos / Weekend: 10 € off', cents: 1000, least: 6000 },
};

/** Discount of the customer's code, if the purchase is large enough. */
export function discountCodeOn({ customer, language }: Shopper, left: number) {
  const { code } = purchaseOf(customer);
  const worth = code === undefined ? undefined : discountCodes[code];
  if (!worth || left < worth.least) return undefined;
  return { label: speak(language)(`Cupón ${code}`, `Coupon ${code}`), cents: worth.cents };
}
