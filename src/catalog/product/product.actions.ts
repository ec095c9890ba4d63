import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { getProduct } from '@/api/catalog.endpoints';
import { isFailed } from '@/api/result';
import { showBackendMessage } from '@/api/showError';
import type { AppThunk, RootState } from '@/app/store';
import { getLines } from '../cart/cart.lines';
import type { CartItem } from '../cart/cart.state';
import type { ProductDetailParams } from '../scenes';
import { getChosenChild, getLineOfChoice, getProductInCart } from './product.rules';
import {
  type MeasureUnit,
  type Product,
  type Quantities,
  clearDataProduct,
  productFailed,
  productSuccess,
  setCustomOptionInit,
  setCustomOptionValue,
  setLoadingState,
  setProductState,
  setQuantities,
} from './product.state';
import { type WeightUnit, decreaseOnPage, increaseOnPage, startQuantities, typeOnPage } from './quantity.rules';

const shownProduct = ({ ProductReducer }: RootState) => ProductReducer.data;

/** Loads a product into the page. Resolves to true when the page has it, and no other one is shown or asked for. */
export const apiGetProduct =
  (productId: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getProduct(productId), { staleIfChanged: shownProduct, busy: setLoadingState }),
    );
    if (isFailed(result)) {
      showBackendMessage(result);
      dispatch(productFailed(result.is));
    }
    if (result.is !== 'done') return false;
    dispatch(setCustomOptionInit(result.data));
    dispatch(productSuccess(result.data));
    return true;
  };

/** Shows a product, or a line that stands for one, without loading it. */
export const setProductInfo =
  (product: Product): AppThunk =>
  (dispatch) => {
    dispatch(setCustomOptionInit(product));
    dispatch(productSuccess(product));
  };

type Start = {
  itemData?: Product | CartItem | null;
  /** `itemData` is a line of the cart itself. */
  quantityFromCart?: boolean;
};

/** Starts the quantities from the cart's line of a record, or from its minimum. */
export const setQuantityDefault =
  ({ itemData, quantityFromCart }: Start): AppThunk =>
  (dispatch, getState) => {
    if (!itemData) return;
    const line = quantityFromCart ? itemData : getProductInCart(itemData, getLines(getState().CartReducer));
    dispatch(setQuantities(startQuantities(itemData, line)));
  };

/** Starts the quantities from what is chosen now: the child, and the cart's line with the same options. */
export const setQuantityFromChoice = (): AppThunk => (dispatch, getState) => {
  const { ProductReducer: page } = getState();
  const sold = getChosenChild(page) ?? page.data;
  if (!sold) return;
  const line = getLineOfChoice(getState());
  const isSoldAlike = line?.measure_unit === sold.measure_unit;
  dispatch(setQuantities(startQuantities(sold, isSoldAlike ? line : undefined)));
};

/** Loads what the page still needs of its product: all of it, or the options that a list doesn't carry. */
const loadProductInfo =
  (productId?: Id): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { data } = getState().ProductReducer;
    if (!productId) return data?.has_options ? dispatch(apiGetProduct(data.product_id)) : false;
    if (!isSameId(data?.product_id, productId)) dispatch(clearDataProduct());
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

/** Chooses one value of an option. The quantity stays, unless the cart holds what is chosen now, or held it before. */
export const chooseOption =
  (index: number, value: Id): AppThunk =>
  (dispatch, getState) => {
    const before = getLineOfChoice(getState());
    dispatch(setCustomOptionValue(index, value));
    if (getLineOfChoice(getState()) !== before) dispatch(setQuantityFromChoice());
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
