import type { RootState } from '@/app/store';
import type { BlackFridayShop } from './blackFriday.state';

/** Returns the shop where the customer collects the sale's orders, if they have chosen one on this device. */
export function selectSaleShop({ BlackFridayReducer, UserReducer }: RootState): BlackFridayShop | undefined {
  const { shopSelect: shop } = BlackFridayReducer;
  return shop.store_code && shop.store_code === UserReducer.storeCode ? shop : undefined;
}
