import { getStoreCode } from '@/api/path';
import type { RootState } from '@/app/store';
import type { UserState } from './user.state';

/** What a request needs to know of who asks, and from which store. */
export type Session = Pick<UserState, 'accessToken' | 'storeCode'>;

export const isLoggedIn = ({ UserReducer }: RootState): boolean => Boolean(UserReducer.accessToken);

/** The store whose products and prices the app shows. */
export const storeOf = ({ UserReducer }: RootState): string => getStoreCode(UserReducer.storeCode);

/** Shopping in the restricted delivery mode, for which a postal code of its own stands. */
export const isCorrivela = ({ AppReducer, UserReducer }: RootState): boolean =>
  Boolean(AppReducer.corrivelaPostcode) && AppReducer.corrivelaPostcode === UserReducer.postalCode;

/** The customer's own postal code, also while a special sales mode shops with another. */
export function ownPostcode(state: RootState): string {
  const real = state.UserExtraInfoReducer.corrivelaRealPostcode;
  const isOwn = isCorrivela(state) || (state.AppReducer.blackFridayStore && real);
  return isOwn ? real : state.UserReducer.postalCode;
}
