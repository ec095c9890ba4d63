import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { clearDataCheckout } from '@/checkout/checkout/checkout.state';
import { clearWalletCheckoutData } from '@/loyalty/wallet/wallet.state';
import { openFullBlock, widePictures } from '@/content/cms/openPage';
import { recorder } from '@/platform/recorder';
import { strings } from '@/ui/texts';
import { type Result, isFailed } from '@/api/result';
import { apiGetAddresses } from '@/account/addresses/addresses.actions';
import { apiGetCartShipping } from '@/checkout/checkout/cartShipping.actions';
import { apiGetTotalVemitosInCheckout, apiGetVemitosReward } from '@/checkout/rewards/rewards.actions';
import { apiGetProduct, setProductInfo, setQuantityDefault } from '../product/product.actions';
import { getPickers, isGrouped, valuesOfLine } from '../product/product.rules';
import {
  ItemType,
  clearDataProduct,
  setCustomOptionValue,
  setProductDetailsState,
  setProductState,
} from '../product/product.state';
import { addToCart, apiGetCart, apiGetCartConditions, finishChanges, removeProducts } from './cart.actions';
import { getCartSubtotalWithDiscount } from './cart.rules';
import { type Cart, type CartItem, setLoadingConditions } from './cart.state';

// Loading

/** Reads what the customer's points can buy. Rewards alone, without the points, would say that all points are missing. */
const loadPoints = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().AppReducer.vemitosAccumulatedEnabled || !isLoggedIn(getState())) return;
  const { is } = await dispatch(apiGetTotalVemitosInCheckout());
  if (is === 'done') await dispatch(apiGetVemitosReward(true));
};

/** Reads the cart for the customer who looks at it, with the quantities that were set on the way there. */
export const openCart = (): AppThunk<Promise<Result<Cart> | undefined>> => async (dispatch, getState) => {
  if (!isLoggedIn(getState())) return undefined;
  void dispatch(finishChanges());
  const result = await dispatch(apiGetCart());
  // What is in the cart brings points, and the rewards chosen for it cost some.
  if (result.is === 'done') void dispatch(loadPoints());
  return result;
};

/** Explains what points are good for, when there is a page about it. */
export const openPointsPage = (): AppThunk => (dispatch, getState) => {
  const { vemitosCmsBlock } = getState().AppReducer;
  if (vemitosCmsBlock) dispatch(openFullBlock(vemitosCmsBlock, { title: strings('title.vemitos'), ...widePictures }));
};

// A line

/** Chooses what the line has chosen: how it is measured, then its options. */
const chooseAsLine =
  ({ measure_unit, custom_options }: CartItem): AppThunk =>
  (dispatch, getState) => {
    if (isGrouped(getState().ProductReducer.data)) {
      const prop = measure_unit === 'KG' ? 'checkBoxWeight' : 'checkBoxUnits';
      dispatch(setProductState({ prop, value: true }));
    }
    const values = valuesOfLine(getPickers(getState().ProductReducer), custom_options);
    values.forEach((value, index) => dispatch(setCustomOptionValue(index, value)));
  };

/** Puts a line on the product page, to be changed there. Its product is loaded when it has options to choose from. */
const showLine =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(clearDataProduct());
    dispatch(setProductInfo({ ...line, item_type: ItemType.CART, image_sku: line.image }));
    dispatch(setQuantityDefault({ itemData: line, quantityFromCart: true }));
    if (!line.has_options || !(await dispatch(apiGetProduct(line.product_id)))) return;
    dispatch(setProductDetailsState({ prop: 'item_type', value: ItemType.CART }));
    dispatch(setProductDetailsState({ prop: 'item_id', value: line.item_id }));
    dispatch(chooseAsLine(line));
  };

/** A tap on a line opens the page of a product with options. */
export const openLine =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isShown = dispatch(showLine(line));
    if (line.has_options) {
      RouteManager.route(RouteManager.productDetail, { dontLoadProduct: true, dontRefreshQuantity: true });
    }
    await isShown;
  };

/** Fills the panel that folds out under a line. */
export const openLinePanel = showLine;

const withPoints =
  (change: AppThunk<Promise<boolean>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(change)) await dispatch(loadPoints());
  };

/** Changes the line as its panel says. */
export const modifyLine = () => withPoints(addToCart());

export const removeLine = (line: CartItem) => withPoints(removeProducts(line));

// The way to the checkout

/** Whoever has left the cart meanwhile doesn't want to order any more. A reminder that came above it is no leaving. */
const ifStillWaiting =
  (next: AppThunk<unknown>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (RouteManager.sceneBeneath() === RouteManager.cart) await dispatch(next);
  };

const openCheckout: AppThunk = (_, getState) => {
  const { AccessDataReducer, CartReducer } = getState();
  recorder.setIdentity(AccessDataReducer.emailOriginal);
  recorder.setUserProperty('cart_subtotal', getCartSubtotalWithDiscount(CartReducer.cart));
  RouteManager.route(RouteManager.checkout);
};

const loadAddresses: AppThunk<Promise<void>> = async (dispatch) => {
  const result = await dispatch(apiGetAddresses({ showsError: true }));
  if (!isFailed(result)) await dispatch(ifStillWaiting(openCheckout));
};

const prepareCheckout: AppThunk<Promise<void>> = async (dispatch, getState) => {
  AnalyticsManager.logEvent(AnalyticsEventType.AnalyticsEventBeginCheckout);
  dispatch(clearDataCheckout());
  dispatch(clearWalletCheckoutData());
  if (isLoggedIn(getState())) await dispatch(apiGetCustomerExtraInfo());
  await dispatch(ifStillWaiting(apiGetCartShipping(() => dispatch(ifStillWaiting(loadAddresses)))));
};

/**
 * Checks all that an order needs, one after the other, and opens the checkout. What stops it tells the customer why.
 * What is ordered is what the cart shows: changes that the backend may not know yet come first.
 */
export const makeOrder = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(setLoadingConditions(true));
  const isUpToDate = await dispatch(finishChanges());
  dispatch(setLoadingConditions(false));
  if (isUpToDate) await dispatch(ifStillWaiting(apiGetCartConditions(ifStillWaiting(prepareCheckout))));
};
