import type { RootState } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { isValidPostalCode } from '@/ui/forms/validators';
import { selectOwnPostcode } from '../session/session.rules';

/** Returns the postal code that the form begins with, or an empty string if the app doesn't know the customer's. */
export function selectKnownPostcode(state: RootState): string {
  const own = selectOwnPostcode(state);
  // Customers who collect their orders may have the name of a shop instead.
  return !state.UserReducer.hasOthersPlace && isValidPostalCode(own) ? own : '';
}

/** Returns the postal code of the customer's delivery zone, which the form can't change, or `undefined`. */
export const selectFixedPostcode = (state: RootState): string | undefined =>
  (state.UserReducer.matched && selectKnownPostcode(state)) || undefined;

/** Returns the postal code that the form shows and sends. */
export const selectFormPostcode = (state: RootState): string =>
  selectFixedPostcode(state) ?? state.RegisterReducer.postalCode;

/** How the backend's messages name these fields, in English and Spanish. */
const fieldPatterns = {
  email: /e-?mail|correo/i,
  phone: /phone|mobile|tel[eé]fono|m[oó]vil/i,
  password: /password|contraseña/i,
  postalCode: /post(al )?code|c[oó]digo postal/i,
};

/**
 * Returns an error for each field in `fieldPatterns` that the backend's message names. The response doesn't contain the
 * fields' keys.
 */
export const findFieldsInMessage = (message: string): FormError[] =>
  Object.entries(fieldPatterns)
    .filter(([, pattern]) => pattern.test(message))
    .map(([key]) => ({ key, value: message }));
