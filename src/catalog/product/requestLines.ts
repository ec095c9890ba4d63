import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { strings } from '@/ui/texts';
import type { CartItem } from '../cart/cart.state';
import type { RequestLine } from '../catalog.endpoints';
import { getChosenChild, getPageOptions, isByWeight, isGrouped } from './product.rules';
import type { ChosenOption, ProductState } from './product.state';
import { getQuantityWeight } from './quantity.rules';

/** Returns the chosen options. If one is missing, shows a message that names it and returns `undefined`. */
function requireChosenOptions(page: ProductState): RequestLine['options'] | undefined {
  const pickers = getPageOptions(page);
  const values = page.dataCustomOptionsValues;
  const missing = pickers.find((_, index) => !values[index]);
  if (missing) {
    AlertManager.singleAlert(strings('product.selectCustomOption', { label: missing.label }));
    return undefined;
  }
  return pickers.map(({ id }, index) => ({ option_id: id, option_value: values[index] ?? '' }));
}

/** Returns the quantity of the product page as requests need it. */
export const getChosenQuantity = (page: ProductState): string =>
  isByWeight(page) ? getQuantityWeight(page.quantityKgs, page.quantityGrs) : String(page.quantityUn);

/**
 * Returns the request line for the product page. Returns `undefined` if the product couldn't be loaded. If a choice is
 * missing, shows a message and also returns `undefined`.
 */
function createRequestLine(page: ProductState): RequestLine | undefined {
  const { data, loadFailed } = page;
  if (!data?.product_id || loadFailed) return undefined;
  const grouped = isGrouped(data);
  const child = getChosenChild(page);
  if (grouped && !child) {
    AlertManager.singleAlert(strings('product.selectTypeOfQuantity'));
    return undefined;
  }
  const options = requireChosenOptions(page);
  const { product_id } = (grouped && child) || data;
  return options && { item_id: '', product_id, qty: getChosenQuantity(page), options };
}

/**
 * Returns the request lines that add the page's product to the cart or to a list. Shows a message if a choice is
 * missing.
 */
export function getJsonProducts(page: ProductState): RequestLine[] | undefined {
  const line = createRequestLine(page);
  return line && [line];
}

/** Returns the request lines that change the cart line of the product page. Shows a message if a choice is missing. */
export function getJsonProductsFromCart(page: ProductState): RequestLine[] | undefined {
  const line = createRequestLine(page);
  return line && [{ ...line, item_id: page.data?.item_id ?? '' }];
}

export const getCustomOptionsFromRecipes = (options: readonly ChosenOption[] = []): RequestLine['options'] =>
  options.map(({ option_id, option_value }) => ({ option_id, option_value }));

export type ProductOfRecipe = Pick<CartItem, 'product_id' | 'name' | 'qty' | 'row_total' | 'image' | 'custom_options'>;

/** Returns the request line that adds a product of the cart or of a recipe to the cart or to a list. */
export const toRequestLine = ({ product_id, qty, custom_options }: ProductOfRecipe): RequestLine => ({
  item_id: '',
  product_id,
  qty,
  options: getCustomOptionsFromRecipes(custom_options),
});

/** Returns the request lines that add a recipe's products to the cart. Logs an analytics event for each. */
export const getJsonProductsFromRecipe = (products: readonly ProductOfRecipe[], storeCode: string): RequestLine[] =>
  products.map((product) => {
    const { name, qty, row_total, image } = product;
    AnalyticsManager.AnalyticsEventRecipeAddToCart(image, name, qty, row_total, storeCode);
    return toRequestLine(product);
  });
