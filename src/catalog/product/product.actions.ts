import { callApi, showFailure, showLost } from '@/api/callApi';
import { getProduct } from '@/api/catalog.endpoints';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { getCartItems } from '../cart/cart.rules';
import type { CartItem } from '../cart/cart.state';
import type { ProductDetailParams } from '../scenes';
import {
  getChosenChild,
  getItemFoundInCartByCustomOptions,
  getPickers,
  getProductChildrenOnCart,
  getProductInCart,
  valuesOptionsFromProductsInCart,
} from './product.rules';
import {
  ItemType,
  type MeasureUnit,
  type Product,
  type Quantities,
  clearDataProduct,
  productFailed,
  productSuccess,
  setButtonActionText,
  setCustomOptionInit,
  setCustomOptionValue,
  setLoadingState,
  setProductState,
  setProductsInCart,
  setQuantities,
} from './product.state';
import { type WeightUnit, decreaseOnPage, increaseOnPage, startQuantities, typeOnPage } from './quantity.rules';

let loads = 0;

/**
 * Loads a product into the page. Resolves to true when the page has it: an answer that comes after another product
 * was shown or asked for doesn't count.
 */
export const apiGetProduct =
  (productId: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const load = ++loads;
    const before = getState().ProductReducer.data;
    const isAwaited = () => load === loads && getState().ProductReducer.data === before;
    let isTaken = false;
    const isDone = await dispatch(
      callApi((onError, onSuccess) => getProduct(productId, onError, onSuccess), {
        busy: (on) => (dispatch) => void (load === loads && dispatch(setLoadingState(on))),
        onSuccess: (product) => {
          if (!isAwaited()) return;
          dispatch(setCustomOptionInit(product));
          dispatch(productSuccess(product));
          isTaken = true;
        },
        onError: (failure) => void (isAwaited() && showFailure(failure)),
        onLost: () => void (isAwaited() && showLost()),
      }),
    );
    if (!isDone && isAwaited()) dispatch(productFailed());
    return isTaken;
  };

/** Finds the lines that hold the product in the cart as it is now. */
const findInCart =
  (product: Pick<Product, 'sku'>): AppThunk =>
  (dispatch, getState) => {
    const lines = getProductChildrenOnCart(product, getCartItems(getState().CartReducer.cart));
    dispatch(setProductsInCart(lines, valuesOptionsFromProductsInCart(lines)));
  };

/** Shows a product, or a line that stands for one, without loading it. */
export const setProductInfo =
  (product: Product): AppThunk =>
  (dispatch) => {
    dispatch(findInCart(product));
    dispatch(setCustomOptionInit(product));
    dispatch(productSuccess(product));
  };

type Sold = Pick<Product, 'sku' | 'measure_unit' | 'qty' | 'min_order_qty'>;

type Start = {
  itemData?: Sold | null;
  /** `itemData` is a line of the cart itself. */
  quantityFromCart?: boolean;
  /** Only the given line counts, if there is one, and no other of the product. */
  fromCartWithOptions?: boolean;
  productFromCartWithOptions?: CartItem;
};

/** Starts the quantities from the cart's line, or from the minimum, and says whether buying adds or modifies. */
export const setQuantityDefault =
  ({ itemData, quantityFromCart, fromCartWithOptions, productFromCartWithOptions }: Start): AppThunk =>
  (dispatch, getState) => {
    if (!itemData) return;
    const found = () => getProductInCart(itemData, getCartItems(getState().CartReducer.cart));
    const line = quantityFromCart ? itemData : fromCartWithOptions ? productFromCartWithOptions : found();
    dispatch(setButtonActionText(strings(line ? 'button.modify' : 'button.add')));
    dispatch(setQuantities(startQuantities(itemData, line)));
  };

/** Starts the quantities from what is chosen now: the child, and the cart's line with the same options. */
export const setQuantityFromChoice = (): AppThunk => (dispatch, getState) => {
  const page = getState().ProductReducer;
  if (!page.data) return;
  const itemData = getChosenChild(page) ?? page.data;
  if (getPickers(page).length === 0) return dispatch(setQuantityDefault({ itemData }));
  dispatch(findInCart(itemData));
  const productFromCartWithOptions = getItemFoundInCartByCustomOptions(getState().ProductReducer);
  dispatch(setQuantityDefault({ itemData, fromCartWithOptions: true, productFromCartWithOptions }));
};

/** Loads what the page still needs of its product: all of it, or the options that a list doesn't carry. */
const loadProductInfo =
  (productId?: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { data } = getState().ProductReducer;
    if (!productId) return data?.has_options ? dispatch(apiGetProduct(data.product_id)) : false;
    if (data?.product_id !== productId) dispatch(clearDataProduct());
    return dispatch(apiGetProduct(productId));
  };

/** What the product page does when it opens, and when the customer tries again after a failure. */
export const openProductPage =
  ({ product_id, dontLoadProduct, dontRefreshQuantity }: ProductDetailParams): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!dontRefreshQuantity) dispatch(setQuantityFromChoice());
    if (dontLoadProduct) return;
    const isLoaded = await dispatch(loadProductInfo(product_id));
    if (isLoaded && !dontRefreshQuantity) dispatch(setQuantityFromChoice());
  };

// What the customer chooses

/** Chooses one value of an option. A line of the cart keeps its quantity. */
export const chooseOption =
  (index: number, value: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(setCustomOptionValue(index, value));
    if (getState().ProductReducer.data?.item_type !== ItemType.CART) dispatch(setQuantityFromChoice());
  };

/** Chooses to buy by weight or by units; what was chosen already is given up. */
export const chooseMeasure =
  (unit: MeasureUnit): AppThunk =>
  (dispatch, getState) => {
    const { data, checkBoxUnits, checkBoxWeight } = getState().ProductReducer;
    if (data) dispatch(setCustomOptionInit(data));
    dispatch(setProductState({ prop: 'checkBoxUnits', value: unit === 'UN' && !checkBoxUnits }));
    dispatch(setProductState({ prop: 'checkBoxWeight', value: unit === 'KG' && !checkBoxWeight }));
    dispatch(setQuantityFromChoice());
  };

const step =
  (next: (page: Quantities) => Partial<Quantities>): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantities(next(getState().ProductReducer)));

export const quantityIncrease = (unit: WeightUnit) => step((page) => increaseOnPage(page, unit));
export const quantityDecrease = (unit: WeightUnit) => step((page) => decreaseOnPage(page, unit));
export const quantityUpdate = (text: string, unit: WeightUnit) => step((page) => typeOnPage(page, unit, text));
