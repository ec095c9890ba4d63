import type { RootState } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';
import type { DeliveryZone, PickupShop } from '@/checkout/postalCode/postalCode.state';
import type { ExtraInfoChange } from './extraInfo.rules';
import type { CustomerExtraInfo, UserExtraInfoState } from './extraInfo.state';
import { isLoggedIn } from './session.rules';
import type { ShopContext } from './user.state';

/** Where a customer buys, with the preferences that go with it. */
export type ShoppingPlace = ShopContext & Pick<UserExtraInfoState, 'corrivelaRealPostcode' | 'defaultPickupShop'>;

/** A change of the place that the account doesn't know yet. */
export type PlaceChange = {
  /** The customer is asked about it, and buys where they did; or they buy for the new place, and the account is told. */
  readonly step: 'asked' | 'moved';
  /** Where the app and the account agreed last: who gives the change up goes back there. */
  readonly from: ShoppingPlace;
  readonly to: ShoppingPlace;
  /** What else changes in the account with it. */
  readonly preferences: ExtraInfoChange;
};

export const getShoppingPlace = ({ UserReducer: user, UserExtraInfoReducer: info }: RootState): ShoppingPlace => ({
  postalCode: user.postalCode,
  matched: user.matched,
  storeCode: user.storeCode,
  storeCodeId: user.storeCodeId,
  storeDescription: user.storeDescription,
  shopCodeId: user.shopCodeId,
  defaultPickupShop: info.defaultPickupShop,
  corrivelaRealPostcode: info.corrivelaRealPostcode,
});

export const placeInZone = (zone: DeliveryZone, postalCode: string, known: ShoppingPlace): ShoppingPlace => ({
  ...known,
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  defaultPickupShop: zone.pickup_shop_id,
});

export const placeAtShop = (
  { id, store_code }: PickupShop,
  postalCode: string,
  known: ShoppingPlace,
): ShoppingPlace => ({
  ...known,
  shopCodeId: id,
  storeCodeId: '',
  storeCode: store_code,
  postalCode,
  matched: false,
  defaultPickupShop: id,
});

/** The place that the account buys for. Of its zone it tells only the postal code. */
export function placeInAccount(
  { buying_for_postcode: postalCode, store_code: storeCode }: CustomerExtraInfo,
  known: ShoppingPlace,
): ShoppingPlace {
  const place = {
    ...known,
    matched: Boolean(postalCode),
    postalCode: postalCode || known.postalCode,
    storeCode: storeCode || known.storeCode,
  };
  const isKnown = place.postalCode === known.postalCode && place.storeCode === known.storeCode;
  return isKnown ? place : { ...place, storeCodeId: '', storeDescription: '', shopCodeId: '' };
}

/** Where an account buys outside of the seasonal sale, as far as it knows. */
export const usualPostcode = (
  { corrivela_real_postcode: real, buying_for_postcode: current }: CustomerExtraInfo,
  { black_friday_postcode: sale }: BlackFridayShop,
) => real || (current === sale ? undefined : current);

/** Not once it is settled, its customer has left, or has chosen something newer. */
export const isCurrentChange = (change: PlaceChange, { UserExtraInfoReducer }: RootState): boolean =>
  UserExtraInfoReducer.placeChange === change;

/** While a change is under way the app knows better, and some shops of the seasonal sale have no postal code there. */
export function isAccountRight(state: RootState): boolean {
  const shop = saleShopOf(state);
  return !state.UserExtraInfoReducer.placeChange && (!shop || Boolean(shop.black_friday_postcode));
}

/**
 * Whoever leaves a store for a place is asked first. The backend may have given a newcomer one: nobody chose it, and no
 * cart depends on it.
 */
export function leavesStore(state: RootState, to: ShoppingPlace): boolean {
  const { storeCode, postalCode } = state.UserReducer;
  const isNewcomer = !postalCode && !isLoggedIn(state);
  return storeCode !== '' && storeCode !== to.storeCode && !isNewcomer;
}
