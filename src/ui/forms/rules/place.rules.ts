import { isValidPostalCode } from '../validators';
import { type FieldValue, collectErrors, isChosen, trimmed } from './collectErrors';

export const formPostalCode = (postalCode: FieldValue) =>
  collectErrors(['postalCode', isValidPostalCode(trimmed(postalCode)), 'postalCode.error.invalidPostalCode']);

export const formShop = (shop: unknown) =>
  collectErrors(['shopSelected', isChosen(shop), 'postalCode.error.noShopSelected']);
