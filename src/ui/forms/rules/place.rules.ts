import { isValidPostalCode } from '../validators';
import { type FieldValue, errorsOf, isChosen, trimmed } from './errorsOf';

// Separate from the checkout rules, because the app needs these two at its start.

export const formPostalCode = (postalCode: FieldValue) =>
  errorsOf(['postalCode', isValidPostalCode(trimmed(postalCode)), 'postalCode.error.invalidPostalCode']);

export const formShop = (shop: unknown) =>
  errorsOf(['shopSelected', isChosen(shop), 'postalCode.error.noShopSelected']);
