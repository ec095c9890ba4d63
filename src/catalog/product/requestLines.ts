import type { CartLine } from '@/api/catalog.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { strings } from '@/ui/texts';
import type { CartItem } from '../cart/cart.state';
import { getChosenChild, getPickers, isByWeight, isGrouped } from './product.rules';
import type { ChosenOption, ProductState } from './product.state';
import { getQuantityWeight } from './quantity.rules';

/** Where something is left to choose, the customer is told what. */
function chosenOptions(page: ProductState): CartLine['options'] | undefined {
  const pickers = getPickers(page);
  const values = page.dataCustomOptionsValues;
  const missing = pickers.find((_, index) => !values[index]);
  if (missing) {
    AlertManager.singleAlert(strings('product.selectCustomOption', { label: missing.label }));
    return undefined;
  }
  return pickers.map(({ id }, index) => ({ option_id: id, option_value: values[index] ?? '' }));
}

/** How much the quantity selector holds, as it is sent. */
export const chosenQuantity = (page: ProductState): string =>
  isByWeight(page) ? getQuantityWeight(page.quantityKgs, page.quantityGrs) : String(page.quantityUn);

/** What the product page holds, as a line of a request; nothing while it can't be bought. */
function lineOf(page: ProductState): CartLine | undefined {
  const { data, loadFailed } = page;
  if (!data?.product_id || loadFailed) return undefined;
  const grouped = isGrouped(data);
  const child = getChosenChild(page);
  if (grouped && !child) {
    AlertManager.singleAlert(strings('product.selectTypeOfQuantity'));
    return undefined;
  }
  const options = chosenOptions(page);
  const { product_id } = (grouped && child) || data;
  return options && { item_id: '', product_id, qty: chosenQuantity(page), options };
}

/** The lines that put the page's product into the cart or a list. */
export function getJsonProducts(page: ProductState): CartLine[] | undefined {
  const line = lineOf(page);
  return line && [line];
}

/** The lines that change the cart's line from which the page was opened. */
export function getJsonProductsFromCart(page: ProductState): CartLine[] | undefined {
  const line = lineOf(page);
  return line && [{ ...line, item_id: page.data?.item_id ?? '' }];
}

export const getCustomOptionsFromRecipes = (options: readonly ChosenOption[] = []): CartLine['options'] =>
  options.map(({ option_id, option_value }) => ({ option_id, option_value }));

export type ProductOfRecipe = Pick<CartItem, 'product_id' | 'name' | 'qty' | 'row_total' | 'image' | 'custom_options'>;

/** The lines that put a recipe's products into the cart. */
export const getJsonProductsFromRecipe = (products: readonly ProductOfRecipe[], storeCode: string): CartLine[] =>
  products.map(({ product_id, name, qty, row_total, image, custom_options }) => {
    AnalyticsManager.AnalyticsEventRecipeAddToCart(image, name, qty, row_total, storeCode);
    return { item_id: '', product_id, qty, options: getCustomOptionsFromRecipes(custom_options) };
  });
