import type { CheckoutState, ShippingQuote } from './checkout.state';

export const Step = { ONE: 1, TWO: 2, THREE: 3 } as const;
export type Step = (typeof Step)[keyof typeof Step];

/** The shipping methods, as the backend names them. */
export const Shipping = {
  DELIVERY: 'delivery',
  PICKUP: 'pickup',
  PICKUPPOINTS: 'pickuppoint',
  TAQUILLAS: 'taquillas',
} as const;
export type Shipping = (typeof Shipping)[keyof typeof Shipping];

/** The backend's code for an order that can only be sent from another store. */
export const OTHER_STORE = '-4';

/** Stands for what a step has the customer choose, where that is missing. */
export const CHOICE = 'choice';

/** The longest texts that the card fields take, blanks and slash included. */
export const MaxDigits = { CARD_NUMBER: 23, CVV_NUMBER: 4, EXPIRE_DATE: 5 } as const;

/**
 * The ways to get an order, as the customer is offered them: the member of the backend's quote, and in the checkout's
 * state the quote, the mark that it is ticked, and the place that it goes to.
 */
export const shippingMethods = [
  {
    method: Shipping.DELIVERY,
    quoted: 'delivery',
    quote: 'delivery',
    checkBox: 'checkBoxHomeDelivery',
    place: 'addressSelected',
    icon: 'truck',
  },
  {
    method: Shipping.PICKUP,
    quoted: 'pickup',
    quote: 'pickup',
    checkBox: 'checkBoxStorePickup',
    place: 'shop',
    icon: 'store',
  },
  {
    method: Shipping.PICKUPPOINTS,
    quoted: 'pickup_point',
    quote: 'pickupPoints',
    checkBox: 'checkBoxStorePickupPoints',
    place: 'pickupPointsSelect',
    icon: 'store',
  },
  {
    method: Shipping.TAQUILLAS,
    quoted: 'taquillas',
    quote: 'taquillas',
    checkBox: 'checkBoxTaquillas',
    place: 'dataTaquillaSelect',
    icon: 'store',
  },
] as const;
export type ShippingMethod = (typeof shippingMethods)[number];

type CheckBoxes = Pick<CheckoutState, ShippingMethod['checkBox']>;

/** One method is ticked, or none. */
export const selectMethod = (chosen?: ShippingMethod): CheckBoxes & Pick<CheckoutState, 'shippingMethod'> => ({
  shippingMethod: chosen?.method ?? '',
  checkBoxHomeDelivery: chosen?.method === Shipping.DELIVERY,
  checkBoxStorePickup: chosen?.method === Shipping.PICKUP,
  checkBoxStorePickupPoints: chosen?.method === Shipping.PICKUPPOINTS,
  checkBoxTaquillas: chosen?.method === Shipping.TAQUILLAS,
});

export const getSelectedMethod = (checkout: CheckBoxes): ShippingMethod | undefined =>
  shippingMethods.find(({ checkBox }) => checkout[checkBox]);

/** The ticked method while the quote still offers it, else the first one offered. */
export function keptMethod(ticked: CheckBoxes, quote: ShippingQuote): ShippingMethod | undefined {
  const offered = shippingMethods.filter(({ quoted }) => quote[quoted]?.active);
  return offered.find(({ checkBox }) => ticked[checkBox]) ?? offered[0];
}
