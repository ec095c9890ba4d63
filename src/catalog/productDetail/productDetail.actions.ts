import { isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { addToCart } from '../cart/addToCart.actions';
import { getCartLines } from '../cart/cart.lines';
import { loadLinePanel } from '../cart/cartScreen.actions';
import { loadProductPage } from '../product/product.actions';
import { ItemType } from '../product/product.state';
import { getJsonProducts } from '../product/requestLines';
import type { ProductDetailParams } from '../scenes';

/**
 * If a product was opened from one of these scenes, the app tells the backend that the customer found it in a list of
 * products.
 */
const scenesWithProductLists: readonly string[] = ['productsLists', 'home', 'scan', 'scanRecent', 'recipesDetails'];

/**
 * Adds the page's product to the cart, or changes its cart line. `lastScene` is the previous screen. Checks the options
 * first: guests shouldn't log in only to read that one is missing.
 */
export const addPageProductToCart =
  (lastScene = ''): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    getJsonProducts(getState().ProductReducer) !== undefined &&
    dispatch(addToCart(undefined, scenesWithProductLists.includes(lastScene)));

/** Refetches the page's product. For a cart line, also restores its chosen options. */
export const reloadProductPage =
  ({ product_id }: ProductDetailParams): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const { ProductReducer, CartReducer } = getState();
    const { data } = ProductReducer;
    const line =
      data?.item_type === ItemType.CART
        ? getCartLines(CartReducer).find(({ item_id }) => isSameId(item_id, data.item_id))
        : undefined;
    return dispatch(line ? loadLinePanel(line) : loadProductPage({ product_id: product_id ?? data?.product_id }));
  };
