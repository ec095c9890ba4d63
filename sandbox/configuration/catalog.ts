/*
 * Builds the catalog section of the configuration: product attributes, sort orders with their
 * names in one language, and the settings of the Black Friday store. The caller passes a
 * translator, which fixes the language of the texts, and the current store, which is compared with
 * `sale.store` to pick the Black Friday values.
 */
import { attributes } from '../catalog/attributes';
import { isStore, sale } from '../places';
import type { Translate } from './texts';

/**
 * `blackfriday_store` depends on the current store, while `blackfriday_enabled` depends only on
 * what `isStore` says of the sale store, so '0' and '1' can occur together. Both are texts, unlike
 * the boolean `is_active`. `attributes` is the imported object itself, so changing it through one
 * result changes it for later calls too.
 */
export const getCatalogConfig = (translate: Translate, store: string) => ({
  attributes,
  catalog_config: {
    is_active: true,
    custom_filters: [
      { title_native: 'position', title_custom: translate('Recomendados', 'Recommended') },
      { title_native: 'price_asc', title_custom: translate('Precio: de menor a mayor', 'Price: low to high') },
      { title_native: 'price_desc', title_custom: translate('Precio: de mayor a menor', 'Price: high to low') },
      { title_native: 'name_asc', title_custom: translate('Nombre (A-Z)', 'Name (A-Z)') },
      { title_native: 'vemitos_desc', title_custom: translate('Más Vemitos primero', 'Most Vemitos first') },
    ],
  },
  blackfriday_store: store === sale.store ? '1' : '0',
  blackfriday_enabled: isStore(sale.store) ? '1' : '0',
  blackfriday_enter_msg: translate(
    'Vas a entrar en Black Friday. Tu carrito actual se vaciará. ¿Entramos?',
    'You are about to enter Black Friday. Your cart will be emptied. Go on?',
  ),
  blackfriday_exit_msg: translate(
    'Vas a salir de Black Friday y tu carrito se vaciará. ¿Salimos?',
    'You are about to leave Black Friday and your cart will be emptied. Go on?',
  ),
  blackfriday_stock_advice_msg:
    store === sale.store
      ? translate('Unidades limitadas: las guardamos al pagar.', 'Limited stock: it is yours once you have paid.')
      : '',
});
