import { isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import type { Category } from './categories.state';

/** The category has a level of the menu under it; else its children, if any, are filters of its list. */
export const hasMenu = ({ children = [] }: Category): boolean =>
  children.length > 0 && children[0]?.use_for_filter !== true;

/** Where the customer buys: the postal code, or the shop or locker that stands in for one that isn't served. */
export function getBuyingPlace({ UserReducer, UserExtraInfoReducer, ShopReducer, CheckoutReducer }: RootState): string {
  if (UserReducer.matched) return UserReducer.postalCode;
  const { defaultPickupShop, defaultTaquillaShop } = UserExtraInfoReducer;
  const shop = ShopReducer.data.find(({ id }) => isSameId(id, defaultPickupShop));
  const lockers = CheckoutReducer.dataTaquilla || [];
  return shop?.name || lockers.find(({ id }) => isSameId(id, defaultTaquillaShop))?.name || '';
}
