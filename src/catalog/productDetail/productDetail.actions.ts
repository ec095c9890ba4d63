import { isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { addToCart } from '../cart/cart.actions';
import { getLines } from '../cart/cart.lines';
import { openLinePanel } from '../cart/cartScreen.actions';
import { openProductPage } from '../product/product.actions';
import { ItemType } from '../product/product.state';
import { getJsonProducts } from '../product/requestLines';
import type { ProductDetailParams } from '../scenes';

/** Scenes that show lists of products. The backend is told when something is bought out of one. */
const lists: readonly string[] = ['productsLists', 'home', 'scan', 'scanRecent', 'recipesDetails'];

/**
 * Buys what the page holds. `lastScene` is the one from which it was opened. Who has something left to choose hears of
 * it first, and not after a login.
 */
export const buyFromPage =
  (lastScene = ''): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    getJsonProducts(getState().ProductReducer) !== undefined &&
    dispatch(addToCart(undefined, lists.includes(lastScene)));

/** Loads the page's product once more; for a line of the cart, with what the line has chosen. */
export const reloadPage =
  ({ product_id }: ProductDetailParams): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const { ProductReducer, CartReducer } = getState();
    const { data } = ProductReducer;
    const line =
      data?.item_type === ItemType.CART
        ? getLines(CartReducer).find(({ item_id }) => isSameId(item_id, data.item_id))
        : undefined;
    return dispatch(line ? openLinePanel(line) : openProductPage({ product_id: product_id ?? data?.product_id }));
  };
