import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setProductInfo, setQuantityDefault } from '@/catalog/product/product.actions';
import { ItemType, type Product, clearDataProduct } from '@/catalog/product/product.state';
import { ListType } from '@/content/lists/lists.state';

/** Lets the customer choose the list that takes a product, or all of the cart. */
export const openAddToLists =
  (listType: typeof ListType.LISTS_CART | typeof ListType.LISTS_USER, product?: Product | null): AppThunk =>
  (dispatch, getState) => {
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
    if (listType === ListType.LISTS_CART) {
      return RouteManager.route(RouteManager.listSelect, { itemType: ItemType.CART });
    }
    // The product page's own product keeps what is chosen of it.
    if (product && product !== getState().ProductReducer.data) {
      dispatch(clearDataProduct());
      dispatch(setProductInfo(product));
      dispatch(setQuantityDefault({ itemData: product }));
    }
    RouteManager.route(RouteManager.listSelect);
  };
