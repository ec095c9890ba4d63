import type { RootState } from '@/app/store';
import type { BlackFridayShop } from './blackFriday.state';

/** The shop at which a customer collects what they buy in the sale. There is none outside of it. */
export function saleShopOf({ BlackFridayReducer, UserReducer }: RootState): BlackFridayShop | undefined {
  const { shopSelect: shop } = BlackFridayReducer;
  return shop.store_code && shop.store_code === UserReducer.storeCode ? shop : undefined;
}
