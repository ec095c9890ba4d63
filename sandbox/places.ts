import { readSettings } from '../settings';
import { createResettableState } from './state';

export const defaultStore = readSettings(process.env).DEFAULT_STORE_CODE;

/** Store of the seasonal sale, for all islands. Its orders are picked up in its own shops. */
export const sale = { store: 'velmarket_sale', postcode: '35998' };

/** Express store, for a few postcodes of the capital. The app selects it with a postcode that doesn't exist. */
export const express = { store: 'velmarket_vd', postcode: '35999', serves: /^350(0[1-9]|1[0-2])$/ };

/** Each island has its own store. `freight` is the percentage that transport adds to its prices. */
export const islands = [
  {
    id: '1',
    name: 'Gran Canaria',
    key: 'gran-canaria',
    towns: ['Arucas', 'Gáldar', 'Las Palmas de Gran Canaria', 'Maspalomas', 'Telde'],
    postcodes: /^35[0-4]/,
    store: defaultStore,
    freight: 0,
  },
  {
    id: '2',
    name: 'Tenerife',
    key: 'tenerife',
    towns: ['Adeje', 'La Laguna', 'La Orotava', 'Santa Cruz de Tenerife'],
    postcodes: /^38[0-6]/,
    store: 'velmarket_tf',
    freight: 2,
  },
  {
    id: '3',
    name: 'Lanzarote',
    key: 'lanzarote',
    towns: ['Arrecife', 'Tías'],
    postcodes: /^355/,
    store: 'velmarket_lz',
    freight: 3,
  },
  {
    id: '4',
    name: 'Fuerteventura',
    key: 'fuerteventura',
    towns: ['La Oliva', 'Puerto del Rosario'],
    postcodes: /^356/,
    store: 'velmarket_fv',
    freight: 3,
  },
  {
    id: '5',
    name: 'La Palma',
    key: 'la-palma',
    towns: ['Los Llanos de Aridane', 'Santa Cruz de La Palma'],
    postcodes: /^387/,
    store: 'velmarket_lp',
    freight: 4,
  },
];

export const provinces = [
  { region_id: '35', region_label: 'Las Palmas' },
  { region_id: '38', region_label: 'Santa Cruz de Tenerife' },
];

/** Big shops offer all services, small ones none. */
export type ShopKind = 'big' | 'town' | 'sale' | 'small';

// Columns: number, kind, island, name, town, street, postcode, latitude, longitude.
const shopTable = `
101 | big   | 1 | Triana             | Las Palmas de Gran Canaria | Calle Mayor de Triana, 58           | 35002 | 28.1075 | -15.4161
102 | big   | 1 | Mesa y López       | Las Palmas de Gran Canaria | Avenida Mesa y López, 23            | 35010 | 28.1366 | -15.4341
103 | town  | 1 | Telde              | Telde                      | Avenida de la Constitución, 12      | 35200 | 27.9965 | -15.4178
104 | town  | 1 | Maspalomas         | Maspalomas                 | Avenida de Tirajana, 30             | 35100 | 27.7606 | -15.5721
105 | town  | 1 | Arucas             | Arucas                     | Calle León y Castillo, 8            | 35400 | 28.1195 | -15.5230
106 | sale  | 1 | Siete Palmas       | Las Palmas de Gran Canaria | Avenida Pintor Felo Monzón, 40      | 35019 | 28.1005 | -15.4560
107 | small | 1 | Guanarteme         | Las Palmas de Gran Canaria | Calle Fernando Guanarteme, 16       | 35007 | 28.1375 | -15.4395
108 | small | 1 | Gáldar             | Gáldar                     | Calle Capitán Quesada, 24           | 35460 | 0       | 0
201 | big   | 2 | La Laguna          | La Laguna                  | Avenida de la Trinidad, 41          | 38201 | 28.4852 | -16.3177
202 | town  | 2 | Adeje              | Adeje                      | Calle Grande, 15                    | 38670 | 28.1227 | -16.7260
203 | big   | 2 | Santa Cruz         | Santa Cruz de Tenerife     | Rambla de Santa Cruz, 120           | 38001 | 28.4690 | -16.2560
204 | town  | 2 | La Orotava         | La Orotava                 | Avenida Emilio Luque Moreno, 3      | 38300 | 28.3905 | -16.5235
205 | sale  | 2 | Costa Adeje        | Adeje                      | Avenida de los Pueblos, 20          | 38660 | 28.0760 | -16.7290
301 | town  | 3 | Arrecife           | Arrecife                   | Calle León y Castillo, 66           | 35500 | 28.9630 | -13.5477
302 | small | 3 | Puerto del Carmen  | Tías                       | Avenida de las Playas, 30           | 35510 | 28.9215 | -13.6640
401 | town  | 4 | Puerto del Rosario | Puerto del Rosario         | Calle León y Castillo, 104          | 35600 | 28.5004 | -13.8627
402 | town  | 4 | Corralejo          | La Oliva                   | Avenida del Carmen, 51              | 35660 | 28.7370 | -13.8680
501 | town  | 5 | Los Llanos         | Los Llanos de Aridane      | Avenida Doctor Fleming, 9           | 38760 | 28.6585 | -17.9182`;

export const shops = shopTable
  .trim()
  .split('\n')
  .map((row) => {
    const [id = '', kind, island_id = '', name, city = '', address = '', postcode = '', latitude = '', longitude = ''] =
      row.split('|').map((cell) => cell.trim());
    return {
      id,
      kind: kind as ShopKind,
      offline_store_code: `4${id}`,
      name: `Velmarket ${name}`,
      island_id,
      city,
      address,
      postcode,
      latitude,
      longitude,
    };
  });

/** Shops where online orders can be picked up, except those of the seasonal sale. */
export const pickupShops = shops.filter(({ kind }) => kind === 'big' || kind === 'town');
export const saleShops = shops.filter(({ kind }) => kind === 'sale');

/** Places run by partners that hand out orders, with their opening hours. */
export const pickupPoints = [
  {
    id: 81,
    name: 'Estación de servicio Miller Bajo',
    address: 'Carretera de Miller Bajo, 7',
    opens: '09:00',
    closes: '15:00',
  },
  {
    id: 82,
    name: 'Mercado del Puerto',
    address: 'Calle Albareda, 76',
    opens: '15:00',
    closes: '21:00',
  },
];

/** False for the sale: its orders can only be picked up. */
export const hasDelivery = (store: string) => store !== sale.store;

/**
 * True for stores with a cart of their own: it starts empty, and is discarded when the customer changes to another
 * store.
 */
export const hasOwnCart = (store: string) => store === sale.store || store === express.store;

const stores: readonly string[] = [...islands.map((island) => island.store), sale.store, express.store];

/** Special stores that have been removed, for example after the sale. Accounts may still name them. */
const removedStores = createResettableState((): readonly string[] => []);

export const removeStore = (code: string) => {
  removedStores.now = [...removedStores.now, code];
};

export const isStore = (code: string) => stores.includes(code) && !removedStores.now.includes(code);

/** Postcodes without delivery. Customers there pick up their orders in a shop. */
const postcodesWithoutDelivery = ['35328', '35368', '38489'];

export const islandOfPostcode = (postcode: string) => islands.find((island) => island.postcodes.test(postcode));

/**
 * Store for a postcode, if any. If `current` is the express store and serves the postcode, returns the express store.
 */
export function storeOfPostcode(postcode: string, current?: string): string | undefined {
  const isExpress = current === express.store && express.serves.test(postcode);
  if (isStore(express.store) && (isExpress || postcode === express.postcode)) return express.store;
  if (isStore(sale.store) && postcode === sale.postcode) return sale.store;
  return postcodesWithoutDelivery.includes(postcode) ? undefined : islandOfPostcode(postcode)?.store;
}

/** Store whose prices apply in a shop. */
export function storeOfShop(id: string): string | undefined {
  const shop = shops.find((shop) => shop.id === id);
  if (shop?.kind === 'sale' && isStore(sale.store)) return sale.store;
  return islands.find((island) => island.id === shop?.island_id)?.store;
}
