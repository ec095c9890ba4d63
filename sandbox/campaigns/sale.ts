import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { toShop } from '../instore/shops';
import { operation } from '../operation';
import { islands, sale, saleShops } from '../places';

/** Requests for the shops where orders of the seasonal sale are picked up. */
export const saleOperations = [
  operation('GET', 'blackfriday/islands', { token: 'anonymous' }, () => ({
    shop_islands: islands.flatMap(({ id, name }) => {
      const cities = saleShops.filter(({ island_id }) => island_id === id).map(({ city }) => city);
      return cities.length > 0 ? [{ id, label: name, cities: [...new Set(cities)] }] : [];
    }),
  })),

  operation('GET', 'blackfriday/shops', { token: 'anonymous' }, ({ language }) => ({
    shops: saleShops.map((shop): BlackFridayShop => ({
      ...toShop(shop, language),
      description: 'Black Friday',
      store_code: sale.store,
      pickup_shop_id: shop.id,
      black_friday_postcode: sale.postcode,
    })),
  })),
];
