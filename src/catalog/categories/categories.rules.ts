import { isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import type { Category } from './categories.state';

/**
 * Returns true if a top-level category has child categories in the menu. Other children are filters of its product
 * list.
 */
export const hasSubmenu = ({ children = [] }: Category): boolean =>
  children.length > 0 && children[0]?.use_for_filter !== true;

/**
 * Returns the postal code that the customer buys for. If it belongs to no delivery zone, returns the name of the
 * selected shop or locker instead, or an empty string.
 */
export function getBuyingPlaceName({
  UserReducer,
  UserExtraInfoReducer,
  ShopReducer,
  CheckoutReducer,
}: RootState): string {
  if (UserReducer.matched) return UserReducer.postalCode;
  const { defaultPickupShop, defaultTaquillaShop } = UserExtraInfoReducer;
  const shop = ShopReducer.data.find(({ id }) => isSameId(id, defaultPickupShop));
  const lockers = CheckoutReducer.dataTaquilla || [];
  return shop?.name || lockers.find(({ id }) => isSameId(id, defaultTaquillaShop))?.name || '';
}
