import { isValidPostalCode } from '../validators';
import { type FieldValue, errorsOf, isChosen, trimmed } from './errorsOf';

// Where a customer buys: the start needs no more of the checkout's forms.

export const formPostalCode = (postalCode: FieldValue) =>
  errorsOf(['postalCode', isValidPostalCode(trimmed(postalCode)), 'postalCode.error.invalidPostalCode']);

export const formShop = (shop: unknown) =>
  errorsOf(['shopSelected', isChosen(shop), 'postalCode.error.noShopSelected']);
