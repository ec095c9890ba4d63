import { getStoreCode } from '@/api/path';
import type { RootState } from '@/app/store';
import { isValidPostalCode } from '@/ui/forms/validators';
import type { UserState } from './user.state';

/** Token and store code that a request is sent with. */
export type Session = Pick<UserState, 'accessToken' | 'storeCode'>;

export const isLoggedIn = ({ UserReducer }: RootState): boolean => Boolean(UserReducer.accessToken);

/** Returns the code of the store whose products and prices the app shows. */
export const selectStoreCode = ({ UserReducer }: RootState): string => getStoreCode(UserReducer.storeCode);

/**
 * Returns true while the customer shops with Corrivela, the restricted express delivery. It has a postal code of its
 * own.
 */
export const isCorrivela = ({ AppReducer, UserReducer }: RootState): boolean =>
  Boolean(AppReducer.corrivelaPostcode) && AppReducer.corrivelaPostcode === UserReducer.postalCode;

/**
 * Returns true in Vemo Delivery and in the seasonal sale. Customers enter these special stores for a while, and return to
 * their own postal code later.
 */
export const isInSpecialStore = (state: RootState): boolean =>
  isCorrivela(state) || Boolean(state.AppReducer.blackFridayStore);

/**
 * Returns the customer's own postal code, or an empty string if it is unknown. In a special store,
 * `UserReducer.postalCode` is another one. Customers who collect their orders may have the name of a shop instead: never
 * send that as a postal code.
 */
export const selectOwnPostcode = (state: RootState): string =>
  isInSpecialStore(state) ? state.UserExtraInfoReducer.corrivelaRealPostcode : state.UserReducer.postalCode;

/**
 * Returns the only postal code that the current store delivers to. Returns an empty string if it delivers to others,
 * too, or if the app doesn't know the postal code.
 */
export function selectOnlyDeliveryPostcode(state: RootState): string {
  const { corrivelaRealPostcode } = state.UserExtraInfoReducer;
  return isCorrivela(state) && isValidPostalCode(corrivelaRealPostcode) ? corrivelaRealPostcode : '';
}
