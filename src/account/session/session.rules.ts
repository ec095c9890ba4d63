import { getStoreCode } from '@/api/path';
import type { RootState } from '@/app/store';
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
 * Returns the customer's own postal code. During the seasonal sale and with Corrivela, `UserReducer.postalCode` is
 * another one.
 */
export function selectOwnPostcode(state: RootState): string {
  const real = state.UserExtraInfoReducer.corrivelaRealPostcode;
  const isOwn = isCorrivela(state) || (state.AppReducer.blackFridayStore && real);
  return isOwn ? real : state.UserReducer.postalCode;
}
