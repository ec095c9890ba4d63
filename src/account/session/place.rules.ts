import { isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';
import type { DeliveryZone, PickupShop } from '@/checkout/postalCode/postalCode.state';
import { isValidPostalCode } from '@/ui/forms/validators';
import type { CustomerExtraInfo, UserExtraInfoState } from './extraInfo.state';
import { isInSpecialStore, isLoggedIn } from './session.rules';
import type { StoreSelection } from './user.state';

/**
 * Where a customer shops. Its parts depend on each other: change, save and restore them together. In a special store,
 * `corrivelaRealPostcode` is the way back.
 */
export type ShoppingPlace = StoreSelection &
  Pick<UserExtraInfoState, 'corrivelaRealPostcode' | 'defaultPickupShop'> & {
    /** Island of a shop that the customer has just chosen. It is saved in the account, too. */
    island?: string;
  };

/** A pending change of the shopping place. */
export type PlaceChange = {
  /**
   * `asked`: the app waits for the customer's confirmation. `moved`: the app already uses the new place, but the
   * account may not contain it yet.
   */
  readonly step: 'asked' | 'moved';
  /** If the new place can't be saved, the customer can return to this one. The same as `to` if they have returned. */
  readonly from: ShoppingPlace;
  readonly to: ShoppingPlace;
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

const noZone = { storeCodeId: '', storeDescription: '', shopCodeId: '' } as const;

export const getPlaceInZone = (zone: DeliveryZone, postalCode: string, wayBack = ''): ShoppingPlace => ({
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  defaultPickupShop: zone.pickup_shop_id,
  corrivelaRealPostcode: wayBack,
});

export const getPlaceAtShop = ({ id, store_code, island_id }: PickupShop, postalCode: string): ShoppingPlace => ({
  ...noZone,
  shopCodeId: id,
  storeCode: store_code,
  postalCode,
  matched: false,
  defaultPickupShop: id,
  corrivelaRealPostcode: '',
  island: String(island_id),
});

export const getPlaceInSale = (shop: BlackFridayShop, wayBack: string): ShoppingPlace => ({
  shopCodeId: '',
  storeDescription: shop.description ?? '',
  storeCodeId: shop.id,
  storeCode: shop.store_code,
  postalCode: shop.postcode ?? '',
  matched: true,
  defaultPickupShop: shop.pickup_shop_id ?? '',
  corrivelaRealPostcode: wayBack,
});

/** Returns the place after another store has taken over an order. An order that is collected has no postal code. */
export const getPlaceOfOrder = (destination: ShoppingPlace, storeCode: string): ShoppingPlace => ({
  ...destination,
  ...noZone,
  storeCode,
  matched: destination.postalCode !== '',
  corrivelaRealPostcode: '',
});

/**
 * Returns a place of which only the store is known, and the customer's own postal code if that is valid. Used for example
 * after the backend has removed the customer's store and proposed another one.
 */
export function getPlaceInStore(ownPostcode: string, storeCode: string): ShoppingPlace {
  const postalCode = isValidPostalCode(ownPostcode) ? ownPostcode : '';
  const matched = postalCode !== '';
  return { ...noZone, storeCode, postalCode, matched, defaultPickupShop: '', corrivelaRealPostcode: '' };
}

/** Returns true if the account has a postal code or a pickup shop. Otherwise, it only contains a default store. */
export const hasPlace = ({ buying_for_postcode: postalCode, default_pickup_shop: shop }: CustomerExtraInfo): boolean =>
  Boolean(postalCode) || (Boolean(shop) && !isSameId(shop, 0));

/**
 * Returns what the app shows as the postal code of an account without one: the shop's name. Without a shop, or until the
 * shops are loaded, it is the one that the app already has for this store.
 */
function getPostcodeSubstitute(info: CustomerExtraInfo, isSameStore: boolean, state: RootState): string {
  const shop = state.ShopReducer.data.find(({ id }) => isSameId(id, info.default_pickup_shop));
  if (hasPlace(info) && shop) return shop.name;
  const { postalCode, corrivelaRealPostcode } = getShoppingPlace(state);
  const own = isInSpecialStore(state) ? corrivelaRealPostcode : postalCode;
  return isSameStore || !hasPlace(info) ? own : '';
}

/**
 * Returns the account's shopping place. The account's data doesn't contain everything: the rest is kept if the app
 * already knows the place.
 */
export function getPlaceInAccount(info: CustomerExtraInfo, state: RootState): ShoppingPlace {
  const known = getShoppingPlace(state);
  const { buying_for_postcode: postalCode, default_pickup_shop: shop = known.defaultPickupShop } = info;
  const storeCode = info.store_code || known.storeCode;
  const isSameStore = storeCode === known.storeCode;
  const hasSamePoint = postalCode
    ? postalCode === known.postalCode
    : known.postalCode !== '' && isSameId(shop, known.defaultPickupShop);
  const isKnown = isSameStore && hasSamePoint;
  // After a logout, the way back belongs to another customer. The account may have another postal code for the same
  // special store.
  const wayBack = isSameStore && !state.UserReducer.hasOthersPlace ? known.corrivelaRealPostcode : '';
  return {
    ...(isKnown
      ? known
      : { ...noZone, postalCode: postalCode || getPostcodeSubstitute(info, isSameStore, state), storeCode }),
    matched: Boolean(postalCode),
    defaultPickupShop: shop,
    corrivelaRealPostcode: info.corrivela_real_postcode || wayBack,
  };
}

/**
 * Returns the account's postal code outside of the special stores, or `undefined` if unknown. The account may still
 * contain an old way back: it only counts while the account is in a special store.
 */
export function getOwnPostcodeInAccount(info: CustomerExtraInfo, state: RootState): string | undefined {
  const { buying_for_postcode: current, store_code: store } = info;
  const sale = selectSaleShop(state);
  const isInSale = sale && (store === sale.store_code || current === sale.black_friday_postcode);
  const isSpecial = current && (isInSale || current === state.AppReducer.corrivelaPostcode);
  return isSpecial ? info.corrivela_real_postcode : current;
}

/** Returns true until the change is completed, canceled or replaced by a newer one, or the customer logs out. */
export const isCurrentChange = (change: PlaceChange, { UserExtraInfoReducer }: RootState): boolean =>
  UserExtraInfoReducer.placeChange === change;

/** Returns true if the account is in a store that the backend has removed. */
export const isInRemovedStore = ({ store_code: store }: CustomerExtraInfo, { UserExtraInfoReducer }: RootState) =>
  store !== undefined && store === UserExtraInfoReducer.removedStore;

/**
 * Returns true if the shopping place in the account is up to date. It isn't while a change is pending, if its store no
 * longer exists, or if the customer has chosen a shop of the seasonal sale without a postal code that the account could
 * save.
 */
export function isAccountPlaceUpToDate(info: CustomerExtraInfo, state: RootState): boolean {
  const shop = selectSaleShop(state);
  const isSaved = !shop || state.UserReducer.hasOthersPlace || Boolean(shop.black_friday_postcode);
  return isSaved && !state.UserExtraInfoReducer.placeChange && !isInRemovedStore(info, state);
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
