import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { clearDataCheckout } from '@/checkout/checkout/checkout.state';
import { clearWalletCheckoutData } from '@/loyalty/wallet/wallet.state';
import { openFullScreenCmsBlock, fullWidthImageParams } from '@/content/cms/openCmsPage';
import { ListType } from '@/content/lists/lists.state';
import { openAddToLists } from '@/content/lists/openAddToLists';
import { usageRecorder } from '@/platform/recorder';
import { strings } from '@/ui/texts';
import { type Id, isSameId } from '@/api/parser';
import { type Result, isFailed } from '@/api/result';
import { apiGetAddresses } from '@/account/addresses/addresses.actions';
import { apiGetCartShipping } from '@/checkout/checkout/cartShipping.actions';
import { apiGetTotalVemitosInCheckout, apiGetVemitosReward } from '@/checkout/rewards/rewards.actions';
import { apiGetProduct, resetPageQuantity, setProductInfo, setQuantityDefault } from '../product/product.actions';
import { getChosenChild, getChosenValuePerOption, getPageOptions, isGrouped } from '../product/product.rules';
import {
  ItemType,
  type ProductState,
  clearDataProduct,
  setCustomOptionValue,
  setProductState,
} from '../product/product.state';
import { getChosenQuantity } from '../product/requestLines';
import { putPageIntoCart } from './addToCart.actions';
import { apiGetCart, apiGetCartConditions, ensureFreshCart, refetchCart } from './cart.actions';
import { getCartLines } from './cart.lines';
import { runInCartQueue } from './cart.queue';
import { flushCartChanges, removeProducts } from './cartLine.actions';
import { getCartSubtotalWithDiscount } from './cart.rules';
import { type Cart, type CartItem, type CartState, setLoadingConditions } from './cart.state';
import { findLineById } from './changedElsewhere';

/** Runs `next` unless the customer has left the cart. A modal above the cart doesn't count as leaving. */
const ifStillOnCartScreen =
  (next: AppThunk<unknown>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (RouteManager.sceneBehindLightBox() === RouteManager.cart) await dispatch(next);
  };

// Fetching

/**
 * Fetches the customer's points, then the rewards. Rewards without the points would look as if all points were missing.
 */
const fetchPointsAndRewards = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().AppReducer.vemitosAccumulatedEnabled || !isLoggedIn(getState())) return;
  const { is } = await dispatch(apiGetTotalVemitosInCheckout());
  if (is === 'done') await dispatch(apiGetVemitosReward(true));
};

/** Fetches the customer's cart for its screen. Sends waiting quantities first. */
export const loadCartScreen = (): AppThunk<Promise<Result<Cart> | undefined>> => async (dispatch, getState) => {
  if (!isLoggedIn(getState())) return undefined;
  void dispatch(flushCartChanges());
  const result = await dispatch(apiGetCart());
  // The points depend on the cart: its products earn some, its rewards cost some.
  if (result.is === 'done') void dispatch(fetchPointsAndRewards());
  return result;
};

/** Opens the page about loyalty points, if there is one. */
export const openPointsPage = (): AppThunk => (dispatch, getState) => {
  const { vemitosCmsBlock } = getState().AppReducer;
  if (vemitosCmsBlock)
    dispatch(openFullScreenCmsBlock(vemitosCmsBlock, { title: strings('title.vemitos'), ...fullWidthImageParams }));
};

// Lines

/** Selects the unit and the options of a line on the product page. */
const preselectLineOptions =
  ({ measure_unit, custom_options }: CartItem): AppThunk =>
  (dispatch, getState) => {
    if (isGrouped(getState().ProductReducer.data)) {
      dispatch(setProductState({ prop: 'checkBoxWeight', value: measure_unit === 'KG' }));
      dispatch(setProductState({ prop: 'checkBoxUnits', value: measure_unit !== 'KG' }));
    }
    const values = getChosenValuePerOption(getPageOptions(getState().ProductReducer), custom_options);
    values.forEach((value, index) => dispatch(setCustomOptionValue(index, value)));
  };

/** Puts a cart line into the state of the product page. Fetches the product if it has options. */
const loadProductOfLine =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(clearDataProduct());
    dispatch(setProductInfo({ ...line, item_type: ItemType.CART, image_sku: line.image }));
    dispatch(setQuantityDefault({ itemData: line, quantityFromCart: true }));
    const origin = { item_type: ItemType.CART, item_id: line.item_id };
    if (line.has_options && (await dispatch(apiGetProduct(line.product_id, origin))))
      dispatch(preselectLineOptions(line));
  };

/** Opens the product page of a cart line if the product has options. */
export const openProductOfLine =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const loading = dispatch(loadProductOfLine(line));
    if (line.has_options) {
      RouteManager.route(RouteManager.productDetail, { dontLoadProduct: true, dontRefreshQuantity: true });
    }
    await loading;
  };

/** Loads the data for the panel below a cart line. The panel uses the state of the product page. */
export const loadLinePanel = loadProductOfLine;

const changeAndRefetchPoints =
  (change: AppThunk<Promise<boolean>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(change)) await dispatch(fetchPointsAndRewards());
  };

/** Drops what the customer has changed in the open panel of a line. */
const resetPanel =
  (line: CartItem): AppThunk =>
  (dispatch) => {
    dispatch(preselectLineOptions(line));
    dispatch(resetPageQuantity());
  };

const findLineOfPanel = ({ CartReducer }: RootState, { data }: ProductState) =>
  data?.item_id ? findLineById(getCartLines(CartReducer), data.item_id) : undefined;

/** Sends the changes in a panel. If the backend refuses them, the panel shows the line as it is in the cart. */
const sendPanel =
  (page: ProductState, waiting?: CartState['quantities']): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { failures } = getState().CartReducer;
    const isSaved = await dispatch(putPageIntoCart(page, { waiting }));
    const { CartReducer: after, ProductReducer: shown } = getState();
    const isRefused = after.failures !== failures && after.refusal !== '';
    const line = findLineOfPanel(getState(), page);
    if (isRefused && line && shown === page) dispatch(resetPanel(line));
    return isSaved;
  };

/** Saves the changes that were made in the panel of a line. */
export const saveLinePanel = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(changeAndRefetchPoints(sendPanel(getState().ProductReducer)));

/** Returns true if the customer has changed the quantity, the unit or an option in the panel of this line. */
function isPanelChanged(page: ProductState, line: CartItem): boolean {
  const child = getChosenChild(page);
  const saved = getChosenValuePerOption(getPageOptions(page), line.custom_options);
  return (
    (page.isQuantityChosen && Number(getChosenQuantity(page)) !== Number(line.qty)) ||
    (child !== undefined && !isSameId(child.product_id, line.product_id)) ||
    saved.some((value, index) => !isSameId(value, page.dataCustomOptionsValues[index]))
  );
}

/**
 * Saves what the customer has changed in a panel, which may be closed by now. Returns false if that fails, or if an
 * option is missing.
 */
const savePanel =
  (page: ProductState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isChanged = () => {
      const line = findLineOfPanel(getState(), page);
      return line !== undefined && isPanelChanged(page, line);
    };
    if (page.isLoading || page.loadFailed || !isChanged()) return true;
    const { quantities } = getState().CartReducer;
    const save = runInCartQueue(false, async (dispatch) => {
      // The pending changes may have saved the same, or removed the line.
      if (!isChanged()) return true;
      if (!(await dispatch(ensureFreshCart()))) return false;
      if (findLineOfPanel(getState(), page)) return dispatch(sendPanel(page, quantities));
      AlertManager.singleAlert(strings('cart.removedElsewhere', { product: page.data?.name ?? '' }));
      return false;
    });
    return dispatch(save);
  };

/** Saves what the customer has changed in a panel that closes, also with the cart. */
export const saveClosedPanel =
  (page: ProductState): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart } = getState().CartReducer;
    const isSaved = await dispatch(savePanel(page));
    if (isSaved && getState().CartReducer.cart !== cart) await dispatch(ifStillOnCartScreen(fetchPointsAndRewards()));
  };

/** Saves the open panel, if it belongs to the line with this id. */
const saveOpenPanel =
  (itemId?: Id): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { ProductReducer: page } = getState();
    return itemId === undefined || !isSameId(page.data?.item_id, itemId) || dispatch(savePanel(page));
  };

/** Removes a line. Drops the changes in its panel first: they would be saved when the panel closes. */
export const removeLine =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (isSameId(getState().ProductReducer.data?.item_id, line.item_id)) dispatch(resetPanel(line));
    await dispatch(changeAndRefetchPoints(removeProducts(line)));
  };

/** Lets the customer add the cart's products to a list. Saves the changes in the open panel first. */
export const addCartToLists =
  (openLineId?: Id): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(saveOpenPanel(openLineId)))
      await dispatch(ifStillOnCartScreen(openAddToLists(ListType.LISTS_CART)));
  };

// Checkout

const openCheckout: AppThunk = (_, getState) => {
  const { AccessDataReducer, CartReducer } = getState();
  usageRecorder.setIdentity(AccessDataReducer.emailOriginal);
  usageRecorder.setUserProperty('cart_subtotal', getCartSubtotalWithDiscount(CartReducer.cart));
  RouteManager.route(RouteManager.checkout);
};

const fetchAddressesAndOpenCheckout: AppThunk<Promise<void>> = async (dispatch) => {
  const result = await dispatch(apiGetAddresses({ showsError: true }));
  if (!isFailed(result)) await dispatch(ifStillOnCartScreen(openCheckout));
};

const prepareAndOpenCheckout: AppThunk<Promise<void>> = async (dispatch, getState) => {
  AnalyticsManager.logEvent(AnalyticsEventType.AnalyticsEventBeginCheckout);
  dispatch(clearDataCheckout());
  dispatch(clearWalletCheckoutData());
  if (isLoggedIn(getState())) await dispatch(apiGetCustomerExtraInfo());
  await dispatch(
    ifStillOnCartScreen(async () => {
      const next = () => dispatch(ifStillOnCartScreen(fetchAddressesAndOpenCheckout));
      // After a refusal, show what the cart contains: another device may have emptied it.
      if (!(await dispatch(apiGetCartShipping(next)))) await dispatch(refetchCart());
    }),
  );
};

/**
 * Runs all checks for an order, one after the other, and opens the checkout. A failed check shows a message. First sends
 * waiting quantities and the changes in the open panel, so that the order matches the cart on the screen.
 */
export const startCheckout =
  (openLineId?: Id): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setLoadingConditions(true));
    // Start both now: the customer may leave the cart and change the quantity elsewhere in the meantime.
    const results = await Promise.all([dispatch(flushCartChanges()), dispatch(saveOpenPanel(openLineId))]);
    dispatch(setLoadingConditions(false));
    if (results.every(Boolean))
      await dispatch(ifStillOnCartScreen(apiGetCartConditions(ifStillOnCartScreen(prepareAndOpenCheckout))));
  };
