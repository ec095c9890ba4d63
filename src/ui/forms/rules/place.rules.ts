import { isValidPostalCode } from '../validators';
import { type FieldValue, collectErrors, isChosen, trimmed } from './collectErrors';

// Not in `checkout.rules.ts`, because the app needs these two functions at its start.

export const formPostalCode = (postalCode: FieldValue) =>
  collectErrors(['postalCode', isValidPostalCode(trimmed(postalCode)), 'postalCode.error.invalidPostalCode']);

export const formShop = (shop: unknown) =>
  collectErrors(['shopSelected', isChosen(shop), 'postalCode.error.noShopSelected']);
