import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setProductInfo, setQuantityDefault } from '@/catalog/product/product.actions';
import { ItemType, type Product, clearDataProduct } from '@/catalog/product/product.state';
import { getJsonProducts, toRequestLine } from '@/catalog/product/requestLines';
import { ListType } from './lists.state';

const itemTypeByListType = {
  [ListType.LISTS_CART]: ItemType.CART,
  [ListType.LISTS_VM]: ItemType.LISTS_VM,
  [ListType.LISTS_RECIPES]: ItemType.RECIPES,
} as const;

/**
 * Lets the customer choose a list to add something to: the cart, the open recipe, the chain's selected list or a single
 * product. The single product is `product`, or the one on the open product page, with its chosen options.
 */
export const openAddToLists =
  (listType: ListType, product?: Product): AppThunk =>
  (dispatch, getState) => {
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
    if (listType !== ListType.LISTS_USER) {
      const { recipe_products = [] } = getState().RecipesReducer.dataRecipesDetails;
      const lines = listType === ListType.LISTS_RECIPES ? recipe_products.map(toRequestLine) : undefined;
      return RouteManager.route(RouteManager.listSelect, { itemType: itemTypeByListType[listType], lines });
    }
    if (product) {
      dispatch(clearDataProduct());
      dispatch(setProductInfo(product));
      dispatch(setQuantityDefault({ itemData: product }));
    }
    // `getJsonProducts` shows a message if an option is missing: the customer can only choose it before the lists open.
    const lines = getJsonProducts(getState().ProductReducer);
    if (lines) RouteManager.route(RouteManager.listSelect, { lines });
  };
