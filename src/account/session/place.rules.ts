import type { RootState } from '@/app/store';
import type { CustomerExtraInfo, UserExtraInfoState } from './extraInfo.state';
import type { ShopContext } from './user.state';

/** Where a customer buys, with the preferences that go with it. */
export type Place = ShopContext & Pick<UserExtraInfoState, 'corrivelaRealPostcode' | 'defaultPickupShop'>;

export const placeOf = ({ UserReducer: user, UserExtraInfoReducer: info }: RootState): Place => ({
  postalCode: user.postalCode,
  matched: user.matched,
  storeCode: user.storeCode,
  storeCodeId: user.storeCodeId,
  storeDescription: user.storeDescription,
  shopCodeId: user.shopCodeId,
  defaultPickupShop: info.defaultPickupShop,
  corrivelaRealPostcode: info.corrivelaRealPostcode,
});

/** The place that the account buys for. Of its zone it tells only the postal code. */
export function placeInAccount(
  { buying_for_postcode: postalCode, store_code: storeCode }: CustomerExtraInfo,
  known: Place,
): Place {
  const place = {
    ...known,
    matched: Boolean(postalCode),
    postalCode: postalCode || known.postalCode,
    storeCode: storeCode || known.storeCode,
  };
  const isKnown = place.postalCode === known.postalCode && place.storeCode === known.storeCode;
  return isKnown ? place : { ...place, storeCodeId: '', storeDescription: '', shopCodeId: '' };
}
