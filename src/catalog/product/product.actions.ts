import { type Id, isSameId } from '@/api/parser';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchQuery } from '@/api/fetchQuery';
import { type Result, isFailed } from '@/api/result';
import { showBackendMessage } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { getCartLines } from '../cart/cart.lines';
import type { CartItem } from '../cart/cart.state';
import { getProduct } from '../catalog.endpoints';
import type { ProductDetailParams } from '../scenes';
import { getChosenChild, getCartLineOfPage, getProductInCart } from './product.rules';
import {
  ItemType,
  type MeasureUnit,
  type Product,
  type ProductState,
  type Quantities,
  clearDataProduct,
  productFailed,
  productSuccess,
  restoreProduct,
  setCustomOptionInit,
  setCustomOptionValue,
  setLoadingState,
  setProductState,
  setQuantities,
} from './product.state';
import {
  type WeightUnit,
  getDecreasedPageQuantity,
  getIncreasedPageQuantity,
  getInitialQuantities,
  getTypedPageQuantity,
} from './quantity.rules';

const getShownProduct = ({ ProductReducer }: RootState) => ProductReducer.data;

/**
 * Fetches a product for the product page. Returns false if that failed, or if the response is stale. `origin` is the cart
 * line that it belongs to.
 */
export const apiGetProduct =
  (productId: Id, origin?: Pick<Product, 'item_id' | 'item_type'>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getProduct(productId), { staleIfChanged: getShownProduct, busy: setLoadingState }),
    );
    if (isFailed(result)) {
      showBackendMessage(result);
      dispatch(productFailed(result.is));
    }
    if (result.is !== 'done') return false;
    dispatch(setCustomOptionInit(result.data));
    dispatch(productSuccess({ ...result.data, ...origin }));
    return true;
  };

/** Puts a product or a cart line into the state of the product page, without a request. */
export const setProductInfo =
  (product: Product): AppThunk =>
  (dispatch) => {
    dispatch(setCustomOptionInit(product));
    dispatch(productSuccess(product));
  };

const setInitialQuantities = (quantities: Quantities, lineInCart?: Product | CartItem) =>
  setQuantities({ ...quantities, quantityInCart: String(lineInCart?.qty ?? ''), isQuantityChosen: false });

type QuantitySource = {
  itemData?: Product | CartItem | null;
  /** If true, uses the quantity of `itemData`. Otherwise, prefers that of the product's cart line, if there is one. */
  quantityFromCart?: boolean;
};

/** Sets the initial quantities for a product or a cart line: see `getInitialQuantities`. */
export const setQuantityDefault =
  ({ itemData, quantityFromCart }: QuantitySource): AppThunk =>
  (dispatch, getState) => {
    if (!itemData) return;
    const line = quantityFromCart ? itemData : getProductInCart(itemData, getCartLines(getState().CartReducer));
    dispatch(setInitialQuantities(getInitialQuantities(itemData, line), line));
  };

/**
 * Sets the initial quantities for the chosen options: those of the matching cart line, if there is one with the same
 * unit.
 */
export const resetPageQuantity = (): AppThunk => (dispatch, getState) => {
  const { ProductReducer: page } = getState();
  const product = getChosenChild(page) ?? page.data;
  if (!product) return;
  const line = getCartLineOfPage(getState());
  const hasSameUnit = line?.measure_unit === product.measure_unit;
  dispatch(setInitialQuantities(getInitialQuantities(product, hasSameUnit ? line : undefined), line));
};

/** Returns false for products of a list or a recipe, which have quantities of their own. */
const isOfCart = ({ data }: ProductState): boolean => !data?.item_type || data.item_type === ItemType.CART;

/** Shows the cart's quantity on the page again after the cart has changed, unless the customer has chosen another one. */
export const updatePageQuantity = (): AppThunk => (dispatch, getState) => {
  const { ProductReducer: page } = getState();
  if (!isOfCart(page) || page.isQuantityChosen) return;
  if ((getCartLineOfPage(getState())?.qty ?? '') !== page.quantityInCart) dispatch(resetPageQuantity());
};

/**
 * Fetches the product with this id. Without an id, fetches the current product again if it has options: the data from a
 * product list may not contain them.
 */
const loadProductInfo =
  (productId?: Id): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { data } = getState().ProductReducer;
    if (!productId) return data?.has_options ? dispatch(apiGetProduct(data.product_id)) : false;
    if (!isSameId(data?.product_id, productId)) dispatch(clearDataProduct());
    return dispatch(apiGetProduct(productId));
  };

/** Initializes the product page: sets the quantities and fetches missing data. Also used to retry after a failure. */
export const loadProductPage =
  ({ product_id, dontLoadProduct, dontRefreshQuantity }: ProductDetailParams): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!dontRefreshQuantity) dispatch(resetPageQuantity());
    if (dontLoadProduct) return;
    const isLoaded = await dispatch(loadProductInfo(product_id));
    if (isLoaded && !dontRefreshQuantity) dispatch(resetPageQuantity());
  };

/** Refetches the page's product in the background, such as its price. Keeps what the customer has chosen. */
export const refetchProduct = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const { data, isLoading, loadFailed } = getState().ProductReducer;
  if (!data || isLoading || loadFailed) return { is: 'stale' };
  const { item_id, item_type } = data;
  return dispatch(
    fetchAndStore(getProduct(data.product_id), {
      topic: 'refetched product',
      staleIfChanged: ({ ProductReducer }) => ProductReducer.data,
      succeeded: (product) => productSuccess({ ...product, item_id, item_type }),
    }),
  );
};

/**
 * Refetches the product of the visible product page, if there is one. Call this after refetching a list of products: the
 * customer may have opened one of them meanwhile, with its old price.
 */
export const refetchOpenProduct = (): AppThunk => (dispatch) => {
  if (RouteManager.currentScene() === RouteManager.productDetail) void dispatch(refetchProduct());
};

/**
 * Restores what a page or panel has shown before another one replaced it: the product, and the customer's choices. The
 * cart may have changed since.
 */
export const restoreProductPage =
  (page: ProductState): AppThunk =>
  (dispatch) => {
    dispatch(restoreProduct(page));
    dispatch(updatePageQuantity());
  };

/** Like `restoreProductPage`, for a panel whose changes may have been saved when another scene covered it. */
export const restorePanel =
  (page: ProductState): AppThunk =>
  (dispatch, getState) => {
    dispatch(restoreProduct(page));
    const line = getCartLineOfPage(getState());
    if (isOfCart(page) && line && line.qty !== page.quantityInCart) dispatch(resetPageQuantity());
  };

// Customer's choices

/** Selects a value of an option. Resets the quantity only if the matching cart line changes. */
export const chooseOption =
  (index: number, value: Id): AppThunk =>
  (dispatch, getState) => {
    const before = getCartLineOfPage(getState());
    dispatch(setCustomOptionValue(index, value));
    if (getCartLineOfPage(getState()) !== before) dispatch(resetPageQuantity());
  };

/** Selects or deselects buying by weight or by units. Clears the chosen options. */
export const toggleMeasure =
  (unit: MeasureUnit): AppThunk =>
  (dispatch, getState) => {
    const { data, checkBoxUnits, checkBoxWeight } = getState().ProductReducer;
    if (data) dispatch(setCustomOptionInit(data));
    dispatch(setProductState({ prop: 'checkBoxUnits', value: unit === 'UN' && !checkBoxUnits }));
    dispatch(setProductState({ prop: 'checkBoxWeight', value: unit === 'KG' && !checkBoxWeight }));
    dispatch(resetPageQuantity());
  };

const changeQuantities =
  (next: (page: Quantities) => Partial<Quantities>): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantities({ ...next(getState().ProductReducer), isQuantityChosen: true }));

export const quantityIncrease = (unit: WeightUnit) => changeQuantities((page) => getIncreasedPageQuantity(page, unit));
export const quantityDecrease = (unit: WeightUnit) => changeQuantities((page) => getDecreasedPageQuantity(page, unit));

/** Sets a typed quantity. An empty text restores the quantity in the cart, or sets the minimum for a new product. */
export const quantityUpdate =
  (text: string, unit: WeightUnit): AppThunk =>
  (dispatch, getState) => {
    const isInCart = isOfCart(getState().ProductReducer) && getCartLineOfPage(getState()) !== undefined;
    dispatch(
      text === '' && isInCart
        ? resetPageQuantity()
        : changeQuantities((page) => getTypedPageQuantity(page, unit, text)),
    );
  };
