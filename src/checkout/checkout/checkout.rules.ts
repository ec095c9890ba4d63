import type { CheckoutState, ShippingQuote } from './checkout.state';

export const Step = { ONE: 1, TWO: 2, THREE: 3 } as const;
export type Step = (typeof Step)[keyof typeof Step];

export const Shipping = {
  DELIVERY: 'delivery',
  PICKUP: 'pickup',
  PICKUPPOINTS: 'pickuppoint',
  TAQUILLAS: 'taquillas',
} as const;
export type Shipping = (typeof Shipping)[keyof typeof Shipping];

/** Code of the backend's response if only another store can send the order. */
export const NEEDS_OTHER_STORE = '-4';

/** Error key that makes the page scroll to the choices of the current step. */
export const MISSING_CHOICE_KEY = 'choice';

/** Maximum lengths of the card fields, spaces and slash included. */
export const MaxDigits = { CARD_NUMBER: 23, CVV_NUMBER: 4, EXPIRE_DATE: 5 } as const;

/**
 * The delivery methods, in the order in which they are offered. `responseField` names a field of the backend's
 * response. The other `…Field`s name fields of `CheckoutState`: the offer, whether it is selected, and the selected
 * destination.
 */
export const shippingMethods = [
  {
    method: Shipping.DELIVERY,
    responseField: 'delivery',
    quoteField: 'delivery',
    checkBoxField: 'checkBoxHomeDelivery',
    destinationField: 'addressSelected',
    icon: 'truck',
  },
  {
    method: Shipping.PICKUP,
    responseField: 'pickup',
    quoteField: 'pickup',
    checkBoxField: 'checkBoxStorePickup',
    destinationField: 'shop',
    icon: 'store',
  },
  {
    method: Shipping.PICKUPPOINTS,
    responseField: 'pickup_point',
    quoteField: 'pickupPoints',
    checkBoxField: 'checkBoxStorePickupPoints',
    destinationField: 'pickupPointsSelect',
    icon: 'store',
  },
  {
    method: Shipping.TAQUILLAS,
    responseField: 'taquillas',
    quoteField: 'taquillas',
    checkBoxField: 'checkBoxTaquillas',
    destinationField: 'dataTaquillaSelect',
    icon: 'store',
  },
] as const;
export type ShippingMethod = (typeof shippingMethods)[number];

type MethodCheckBoxState = Pick<CheckoutState, ShippingMethod['checkBoxField']>;

/**
 * Returns state fields that select this delivery method and deselect the others. Without a method, all are deselected.
 */
export const createMethodSelection = (
  chosen?: ShippingMethod,
): MethodCheckBoxState & Pick<CheckoutState, 'shippingMethod'> => ({
  shippingMethod: chosen?.method ?? '',
  checkBoxHomeDelivery: chosen?.method === Shipping.DELIVERY,
  checkBoxStorePickup: chosen?.method === Shipping.PICKUP,
  checkBoxStorePickupPoints: chosen?.method === Shipping.PICKUPPOINTS,
  checkBoxTaquillas: chosen?.method === Shipping.TAQUILLAS,
});

export const getSelectedMethod = (checkout: MethodCheckBoxState): ShippingMethod | undefined =>
  shippingMethods.find(({ checkBoxField }) => checkout[checkBoxField]);

/** Returns the selected method if it is still offered, or else the first one offered. */
export function getMethodToSelect(selected: MethodCheckBoxState, quote: ShippingQuote): ShippingMethod | undefined {
  const offered = shippingMethods.filter(({ responseField }) => quote[responseField]?.active);
  return offered.find(({ checkBoxField }) => selected[checkBoxField]) ?? offered[0];
}
