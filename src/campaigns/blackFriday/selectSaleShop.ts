import type { RootState } from '@/app/store';
import type { BlackFridayShop } from './blackFriday.state';

/** While the customer shops in the sale's online store, returns the pickup shop that was chosen on this device. */
export function selectSaleShop({ BlackFridayReducer, UserReducer }: RootState): BlackFridayShop | undefined {
  const { shopSelect: shop } = BlackFridayReducer;
  return shop.store_code && shop.store_code === UserReducer.storeCode ? shop : undefined;
}
