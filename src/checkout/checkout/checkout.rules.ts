import type { CheckoutState, ShippingQuote } from './checkout.state';

export const Step = { ONE: 1, TWO: 2, THREE: 3, FOUR: 4 } as const;

/** The shipping methods, as the backend names them. */
export const Shipping = {
  DELIVERY: 'delivery',
  PICKUP: 'pickup',
  PICKUPPOINTS: 'pickuppoint',
  TAQUILLAS: 'taquillas',
} as const;
export type Shipping = (typeof Shipping)[keyof typeof Shipping];

/** The longest texts that the card fields take, blanks and slash included. */
export const MaxDigits = { CARD_NUMBER: 23, CVV_NUMBER: 4, EXPIRE_DATE: 5 } as const;

const methods = [
  { quoted: 'delivery', method: Shipping.DELIVERY, checkBox: 'checkBoxHomeDelivery' },
  { quoted: 'pickup', method: Shipping.PICKUP, checkBox: 'checkBoxStorePickup' },
  { quoted: 'pickup_point', method: Shipping.PICKUPPOINTS, checkBox: 'checkBoxStorePickupPoints' },
  { quoted: 'taquillas', method: Shipping.TAQUILLAS, checkBox: 'checkBoxTaquillas' },
] as const;

type CheckBoxes = Pick<CheckoutState, (typeof methods)[number]['checkBox']>;
type Choice = CheckBoxes & Pick<CheckoutState, 'shippingMethod' | 'currentShippingMethodPrice'>;

/** Keeps the ticked method while the quote still offers it, else takes the first one offered. */
export function chooseMethod(ticked: CheckBoxes, quote: ShippingQuote, showsPrice: boolean): Choice {
  const offered = methods.filter(({ quoted }) => quote[quoted]?.active);
  const chosen = offered.find(({ checkBox }) => ticked[checkBox]) ?? offered[0];
  const price = chosen && quote[chosen.quoted]?.price;
  return {
    shippingMethod: chosen?.method ?? '',
    currentShippingMethodPrice: (showsPrice && price) || '',
    checkBoxHomeDelivery: chosen?.method === Shipping.DELIVERY,
    checkBoxStorePickup: chosen?.method === Shipping.PICKUP,
    checkBoxStorePickupPoints: chosen?.method === Shipping.PICKUPPOINTS,
    checkBoxTaquillas: chosen?.method === Shipping.TAQUILLAS,
  };
}
