import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { addToCart } from '../cart/addToCart.actions';
import { isOnOffer } from '../filters/filters.rules';
import { setProductInfo, setQuantityDefault } from '../product/product.actions';
import { type Product, clearDataProduct } from '../product/product.state';
import type { ProductDetailParams } from '../scenes';

/** Opens the product page with data that has already been fetched. */
export const showProduct =
  (product: Product, params?: ProductDetailParams): AppThunk =>
  (dispatch) => {
    dispatch(clearDataProduct());
    dispatch(setProductInfo(product));
    RouteManager.route(RouteManager.productDetail, params);
  };

/** Like `showProduct`, but always refetches the product: the caller's data may be old or incomplete. */
export const showAndReloadProduct = (product: Product) => showProduct(product, { product_id: product.product_id });

export const openListedProduct =
  (product: Product): AppThunk =>
  (dispatch, getState) => {
    const event = [product.sku, product.name, getState().UserReducer.storeCode] as const;
    AnalyticsManager.logEventViewItem(...event);
    if (isOnOffer(product)) AnalyticsManager.logEventViewItemOffer(...event);
    dispatch(showProduct(product));
  };

/**
 * Adds the minimum quantity to the cart. Opens the product page instead if there is an option or a weight to choose.
 */
export const addToCartFromList =
  (product: Product): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    AnalyticsManager.logEvent(AnalyticsEventType.AnalyticsEventAddToCart);
    if (product.measure_unit !== 'UN' || product.has_options) {
      dispatch(showProduct(product));
      return false;
    }
    dispatch(clearDataProduct());
    dispatch(setProductInfo(product));
    dispatch(setQuantityDefault({ itemData: product }));
    return dispatch(addToCart(product.product_id, true));
  };
