import { isValidPostalCode } from '../validators';
import { type FieldValue, collectErrors, isChosen, toTrimmedText } from './collectErrors';

export const formPostalCode = (postalCode: FieldValue) =>
  collectErrors(['postalCode', isValidPostalCode(toTrimmedText(postalCode)), 'postalCode.error.invalidPostalCode']);

export const formShop = (shop: unknown) =>
  collectErrors(['shopSelected', isChosen(shop), 'postalCode.error.noShopSelected']);
