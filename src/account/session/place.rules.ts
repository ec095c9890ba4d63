import type { RootState } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';
import type { DeliveryZone, PickupShop } from '@/checkout/postalCode/postalCode.state';
import type { ExtraInfoChange } from './extraInfo.rules';
import type { CustomerExtraInfo, UserExtraInfoState } from './extraInfo.state';
import { isLoggedIn } from './session.rules';
import type { StoreSelection } from './user.state';

/** Where a customer shops, with the preferences that depend on it. */
export type ShoppingPlace = StoreSelection & Pick<UserExtraInfoState, 'corrivelaRealPostcode' | 'defaultPickupShop'>;

/** A pending change of the shopping place. */
export type PlaceChange = {
  /**
   * `asked`: the app waits for the customer's confirmation. `moved`: the app already uses the new place, but the
   * account may not contain it yet.
   */
  readonly step: 'asked' | 'moved';
  /** If the new place can't be saved, the customer can return to this one. */
  readonly from: ShoppingPlace;
  readonly to: ShoppingPlace;
  /** Preferences that are saved in the account together with the place. */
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

export const getPlaceInZone = (zone: DeliveryZone, postalCode: string, known: ShoppingPlace): ShoppingPlace => ({
  ...known,
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  defaultPickupShop: zone.pickup_shop_id,
});

export const getPlaceAtShop = (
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

/**
 * Returns the account's shopping place. The account's data contains no delivery zone, so the known one is only kept if
 * the postal code and the store are the same.
 */
export function getPlaceInAccount(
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

/** Returns the account's postal code outside of the seasonal sale, or `undefined` if unknown. */
export const getOwnPostcodeInAccount = (
  { corrivela_real_postcode: real, buying_for_postcode: current }: CustomerExtraInfo,
  { black_friday_postcode: sale }: BlackFridayShop,
) => real || (current === sale ? undefined : current);

/** Returns true until the change is completed, canceled or replaced by a newer one, or the customer logs out. */
export const isCurrentChange = (change: PlaceChange, { UserExtraInfoReducer }: RootState): boolean =>
  UserExtraInfoReducer.placeChange === change;

/**
 * Returns true if the shopping place in the account is up to date. It isn't while a change is pending, or if the shop
 * of the seasonal sale has no postal code that the account could save.
 */
export function isAccountPlaceUpToDate(state: RootState): boolean {
  const shop = selectSaleShop(state);
  return !state.UserExtraInfoReducer.placeChange && (!shop || Boolean(shop.black_friday_postcode));
}

/**
 * Returns true if the customer must confirm a move to another store. Newcomers needn't: they have no cart, and their
 * store was chosen by the backend.
 */
export function mustConfirmStoreChange(state: RootState, to: ShoppingPlace): boolean {
  const { storeCode, postalCode } = state.UserReducer;
  const isNewcomer = !postalCode && !isLoggedIn(state);
  return storeCode !== '' && storeCode !== to.storeCode && !isNewcomer;
}
