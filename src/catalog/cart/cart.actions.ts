import { isLoggedIn } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import { type QueryOptions, type RequestOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type MutationResult, type Failed, type Result, isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { isOrderStarted } from '@/checkout/checkout/order.rules';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import {
  type RequestLine,
  getCart,
  getCartConditions,
  postCartProducts,
  postCartProductsRemove,
  postCartProductsRemoveAll,
  putCartProducts,
} from '../catalog.endpoints';
import { resetPageQuantity, updatePageQuantity } from '../product/product.actions';
import { getChosenChild, getCartLineOfPage } from '../product/product.rules';
import { ItemType, type ProductState, setQuantities } from '../product/product.state';
import { getDecreasedQuantity, getIncreasedQuantity, isAtMinimum, getTypedQuantity } from '../product/quantity.rules';
import {
  type ProductOfRecipe,
  getJsonProducts,
  getJsonProductsFromCart,
  getJsonProductsFromRecipe,
} from '../product/requestLines';
import { setLoadingItemListState } from '../productsList/productsList.state';
import { getCartLines } from './cart.lines';
import { getCartItems, getCartQuantityLabel, getUnitsLabel } from './cart.rules';
import { runInCartQueue } from './cart.queue';
import { parseCart } from './cart.parser';
import { isAddedTwice } from './isAddedTwice';
import { type LinesToSend, cartHasLines, findLineToChange, getLinesToSend } from './linesToSend';
import {
  type Cart,
  type CartItem,
  type CartState,
  type QuantityChange,
  CartTypes,
  cartChangeFailed,
  setCartInfo,
  setCartItemState,
  setLoadingConditions,
  setQuantityState,
  setSentQuantity,
} from './cart.state';

const topic = 'cart';

const findById = (lines: readonly CartItem[] | undefined, itemId: Id): CartItem | undefined =>
  lines?.find(({ item_id }) => isSameId(item_id, itemId));

// Fetching

/** Returns true if the checkout is open and no order has been started. An order empties the cart. */
const isCheckingOut = (state: RootState) =>
  RouteManager.sceneBehindLightBox() === RouteManager.checkout && !isOrderStarted(state);

/** Leaves the checkout, because there is nothing to pay for, and shows the reason afterwards. */
const leaveCheckoutWithEmptyCart: AppThunk<Promise<void>> = async (_, getState) => {
  const isSessionOver = watchSession(getState);
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  await wait(2000);
  if (!isSessionOver()) AlertManager.singleAlert(strings('cart.emptyCart'));
};

/** Leaves the checkout if it is visible and the cart is empty, for example because another device has ordered. */
export const leaveEmptyCheckout = (): AppThunk => (dispatch, getState) => {
  const { cart } = getState().CartReducer;
  if (cart?.items?.length === 0 && isCheckingOut(getState())) void dispatch(leaveCheckoutWithEmptyCart);
};

/**
 * Fetches and stores the cart. Leaves the checkout if the cart is empty. After a failure, the state keeps the previous
 * cart.
 */
export const apiGetCart = (options?: Pick<QueryOptions, 'inBackground' | 'showsError'>) =>
  runInCartQueue<Result<Cart>>({ is: 'stale' }, async (dispatch, getState) => {
    const result = await dispatch(fetchQuery(getCart(getState().UserReducer), { topic, ...options }));
    if (result.is === 'done') {
      dispatch(setCartInfo(result.data));
      dispatch(leaveEmptyCheckout());
      dispatch(updatePageQuantity());
    }
    if (isFailed(result)) dispatch({ type: CartTypes.GET_CART_FAILED });
    return result;
  });

/**
 * Fetches the cart after a request that may have changed it. Returns `undefined` if that fails, and retries in the
 * background with exponential backoff.
 */
export const refetchCart =
  (delay = 10_000): AppThunk<Promise<Cart | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(apiGetCart({ inBackground: true }));
    if (isFailed(result)) void dispatch(refetchLater(delay));
    return result.is === 'done' ? result.data : undefined;
  };

const refetchLater =
  (delay: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const { cart } = getState().CartReducer;
    await wait(delay);
    // Skip the retry if another response has contained the cart meanwhile.
    if (!isSessionOver() && getState().CartReducer.cart === cart) await dispatch(refetchCart(2 * delay));
  };

/**
 * The cart counts as current for this time, in milliseconds. Each change returns the cart: customers who add several
 * products in a row wait for one request per product.
 */
const MAX_CART_AGE = 10_000;

/**
 * Refetches the cart before a change if it isn't current: another device may have changed it. Returns false
 * and shows an error if that fails.
 */
export const ensureFreshCart = () =>
  runInCartQueue(false, async (dispatch, getState) => {
    const { cart, fetchedAt } = getState().CartReducer;
    if (cart && Math.abs(Date.now() - fetchedAt) < MAX_CART_AGE) return true;
    const result = await dispatch(apiGetCart({ showsError: true }));
    if (isFailed(result)) {
      dispatch(cartChangeFailed(''));
      void dispatch(refetchLater(10_000));
    }
    return result.is === 'done';
  });

/** Checks the cart against the maximum quantities per customer. Runs `next` if the check succeeds. */
export const apiGetCartConditions =
  (next: AppThunk<Promise<void>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCartConditions(), { busy: setLoadingConditions, showsError: true }));
    if (result.is === 'refused') {
      // Another device may have changed the cart: show what was refused.
      await dispatch(refetchCart());
      dispatch(setCartItemState({ prop: 'refusal', value: result.message }));
    }
    if (result.is === 'done') await dispatch(next);
  };

// Changes

type ChangeCheck =
  | {
      /**
       * Returns true if `cart` contains the change. `before` is the cart before the change, or `null` if it is unknown.
       * The result can then be `undefined`.
       */
      wasAppliedIn: (cart: Cart, before: Cart | null) => boolean | undefined;
    }
  /** For a change that the cart doesn't show: asks the backend whether the change was applied. */
  | { wasApplied: () => AppThunk<Promise<boolean | undefined>> };

export type CartChangeOptions = Pick<QueryOptions, 'busy' | 'showsError'> &
  Pick<RequestOptions, 'handledCodes' | 'unknownMessage'> &
  ChangeCheck & {
    /** Action types to dispatch after success and after failure. */
    types?: readonly [success: string, failed: string];
  };

/** Stores the cart from a response. Fetches it if the response contains none. */
const storeOrFetchCart =
  (response: unknown): AppThunk<Promise<Cart | undefined>> =>
  async (dispatch) => {
    const cart = parseCart(response);
    if (cart) dispatch(setCartInfo(cart));
    return cart ?? dispatch(refetchCart());
  };

/**
 * Sends a change that affects the cart or its price. The response usually contains the cart, even if the change is
 * refused. Otherwise the cart is fetched.
 */
export const changeCart = <Data>(change: Mutation<Data>, { types, ...options }: CartChangeOptions) =>
  runInCartQueue<MutationResult<Data>>({ is: 'stale' }, async (dispatch, getState) => {
    const { handledCodes = [], showsError = true } = options;
    const before = getState().CartReducer.cart;
    const wasApplied = (failed: Failed) => async () => {
      const cart = await dispatch(storeOrFetchCart(failed.is === 'refused' ? failed.body : undefined));
      if ('wasApplied' in options) return dispatch(options.wasApplied());
      if (!cart) return failed.is === 'refused' ? false : undefined;
      return options.wasAppliedIn(cart, before) && !(before && options.wasAppliedIn(before, before));
    };
    const result = await dispatch(mutate(change, { topic, ...options, wasApplied }));
    const isHandled = result.is === 'refused' && handledCodes.includes(result.code);
    if (isHandled) await dispatch(storeOrFetchCart(result.body));
    if (result.is === 'done' && result.data) await dispatch(storeOrFetchCart(result.data));
    if (types) dispatch({ type: types[result.is === 'done' ? 0 : 1] });
    if (isFailed(result)) {
      const isMessageShown = result.is === 'refused' && showsError && !isHandled;
      dispatch(cartChangeFailed(isMessageShown ? result.message : ''));
    }
    return result;
  });

const POST_TYPES = [CartTypes.POST_CART_PRODUCTS_SUCCESS, CartTypes.POST_CART_PRODUCTS_FAILED] as const;
const PUT_TYPES = [CartTypes.PUT_CART_PRODUCTS_SUCCESS, CartTypes.PUT_CART_PRODUCTS_FAILED] as const;
const REMOVE_TYPES = [CartTypes.POST_CART_PRODUCTS_REMOVE_SUCCESS, CartTypes.POST_CART_PRODUCTS_REMOVE_FAILED] as const;

// Adding

type AddOptions = Pick<CartChangeOptions, 'busy' | 'showsError' | 'unknownMessage'> & {
  /** If true, tells the backend that the customer found the products in a list, such as search results or a recipe. */
  fromList?: boolean;
};

const postLines = (lines: readonly RequestLine[], { fromList = false, ...options }: AddOptions) =>
  changeCart(postCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: POST_TYPES, ...options });

const putLines = (lines: readonly RequestLine[], { fromList = false, ...options }: AddOptions = {}) =>
  changeCart(putCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: PUT_TYPES, ...options });

/**
 * `addedTwice`: the phone has repeated the request, and the cart contains more than intended. `merged`: another device
 * had changed the quantity, and the customer has seen a message about it.
 */
type AddResult = 'added' | 'addedTwice' | 'merged' | false;

/**
 * Changes existing lines, then adds new ones. If adding fails, restores the old quantities, so that a retry doesn't add
 * products twice.
 */
const sendLines =
  ({ changed, added, original }: LinesToSend, options: AddOptions): AppThunk<Promise<AddResult>> =>
  async (dispatch, getState) => {
    // Drop these lines' quantities that are waiting to be sent: the new ones replace them.
    for (const { item_id } of changed) dispatch(setQuantityState(item_id));
    if (changed.length > 0 && (await dispatch(putLines(changed, options))).is !== 'done') return false;
    if (added.length === 0) return 'added';
    const before = getCartLines(getState().CartReducer);
    const { is } = await dispatch(postLines(added, options));
    if (is === 'done')
      return isAddedTwice(added, before, getCartLines(getState().CartReducer)) ? 'addedTwice' : 'added';
    if (original.length > 0) await dispatch(putLines(original, { showsError: false }));
    return false;
  };

/** Shows the quantity of a line that another device has changed, too. */
const showChangedElsewhere = (line?: CartItem) => {
  if (!line) return;
  const quantity = getCartQuantityLabel(line) || getUnitsLabel(line.qty);
  AlertManager.singleAlert(strings('cart.changedElsewhere', { product: line.name, quantity }));
};

/** Returns true if the line has one of the quantities. Without quantities, returns true if there is no line. */
const hasQuantity = (line: CartItem | undefined, quantities?: readonly string[]): boolean =>
  quantities ? quantities.some((qty) => Number(line?.qty) === Number(qty)) : !line;

/**
 * Puts products into the cart. If the cart already contains a product, `addsToExisting` adds the new quantity to the
 * old one instead of replacing it.
 */
const putIntoCart = (newLines: readonly RequestLine[], addsToExisting: boolean, options: AddOptions) =>
  runInCartQueue<AddResult>(false, async (dispatch, getState) => {
    if (!(await dispatch(ensureFreshCart()))) return false;
    const unknownMessage = addsToExisting ? strings('cart.mayBeAdded') : undefined;
    const lines = getLinesToSend(newLines, getCartLines(getState().CartReducer), addsToExisting);
    return dispatch(sendLines(lines, { ...options, unknownMessage }));
  });

type PutProductOptions = AddOptions & {
  /** Quantities that the customer has seen in the cart, if the new one replaces them. Otherwise it is added. */
  replaced?: readonly string[];
};

/** Puts one product into the cart. Shows a message if another device has changed its quantity meanwhile. */
const putProduct = (newLine: RequestLine, { replaced, ...options }: PutProductOptions) =>
  runInCartQueue<AddResult>(false, async (dispatch, getState) => {
    const findLine = () => findLineToChange(newLine, getState().CartReducer.cart?.items ?? []);
    const isCartKnown = getState().CartReducer.cart !== null;
    if (!(await dispatch(ensureFreshCart()))) return false;
    const isChangedElsewhere = isCartKnown && !hasQuantity(findLine(), replaced);
    const result = await dispatch(putIntoCart([newLine], !replaced, options));
    if (result !== 'added' || !isChangedElsewhere) return result;
    showChangedElsewhere(findLine());
    return 'merged';
  });

/** Returns a message such as "Added 2 articles", with the product's name. */
function getAddedMessage(page: ProductState): string {
  const { data, quantityUn, quantityKgs, quantityGrs } = page;
  const product = data?.name ?? '';
  const isByUnits = data?.measure_unit !== 'KG' || getChosenChild(page)?.measure_unit === 'UN';
  if (isByUnits) return strings('cart.addedUn', { count: quantityUn, product });
  if (quantityKgs === 0) return strings('cart.addedKg.grs', { grs: quantityGrs, product });
  return strings('cart.addedKg.kgs', { kgr: quantityKgs, grs: quantityGrs, product });
}

const showAddedMessage = (page: ProductState) => {
  if (RouteManager.currentScene() !== RouteManager.productDetail) return;
  RouteManager.route(RouteManager.lightBoxProduct, { message: getAddedMessage(page) });
};

/**
 * Shows the quantity that is now in the cart: the backend may have changed the one that was sent. Keeps a quantity that
 * the customer has chosen since `sent`.
 */
const showSavedQuantity =
  (sent: ProductState): AppThunk =>
  (dispatch, getState) => {
    const { ProductReducer: page } = getState();
    const isSamePage =
      isSameId(page.data?.product_id, sent.data?.product_id) && isSameId(page.data?.item_id, sent.data?.item_id);
    if (!isSamePage) return;
    const isChosenSince = page !== sent && page.isQuantityChosen;
    const quantityInCart = getCartLineOfPage(getState())?.qty ?? '';
    dispatch(isChosenSince ? setQuantities({ quantityInCart }) : resetPageQuantity());
  };

/**
 * Puts the product from the product page's state into the cart, or changes its line there. Guests log in first. The app
 * then calls this again with the `guestPage` on which they have tapped "Add": another product may be open by now.
 * `productId` doesn't select the product: it only shows a product of the list as loading.
 */
export const addToCart =
  (productId?: Id, fromList = false, guestPage?: ProductState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { ProductReducer, CartReducer } = getState();
    const page = guestPage ?? ProductReducer;
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { addCart: true, productId, productPage: page });
      return false;
    }
    const isLine = page.data?.item_type === ItemType.CART;
    const [newLine] = (isLine ? getJsonProductsFromCart(page) : getJsonProducts(page)) ?? [];
    if (!newLine) return false;
    const busy = productId ? (on: boolean) => setLoadingItemListState(productId, on) : undefined;
    const line = getCartLineOfPage(getState());
    const before = line && CartReducer.quantities[line.item_id]?.before;
    const replaced = line || isLine ? [page.quantityInCart, ...(before === undefined ? [] : [before])] : undefined;
    const put = guestPage
      ? putIntoCart([newLine], true, { fromList, busy })
      : putProduct(newLine, { fromList, busy, replaced });
    const add: AppThunk<Promise<boolean>> = async (dispatch) => {
      const result = await dispatch(put);
      if (result === 'addedTwice') AlertManager.singleAlert(strings('cart.addedTwice'));
      else if (result === 'added' && !isLine) showAddedMessage(page);
      if (result) dispatch(showSavedQuantity(page));
      return result !== false;
    };
    return dispatch(runInCartQueue(false, add));
  };

/** Adds a recipe's products to the cart, on top of their quantities there. */
export const addToCartFromRecipe =
  (products: readonly ProductOfRecipe[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
      return false;
    }
    // Ignore a double tap: the second tap can come before the button is disabled.
    if (getState().CartReducer.isLoading) return false;
    const lines = getJsonProductsFromRecipe(products, getState().UserReducer.storeCode);
    const result = await dispatch(putIntoCart(lines, true, { fromList: true }));
    if (result)
      AlertManager.singleAlert(strings(result === 'addedTwice' ? 'cart.addedTwice' : 'recipes.productsAddedToCart'));
    return result !== false;
  };

// Removing

/** Returns a line that another device has added or changed since the customer saw the cart in `seen`. */
const findUnseenLine = (seen: CartState, lines: readonly CartItem[]): CartItem | undefined =>
  lines.find((line) => {
    const known = [findById(seen.cart?.items, line.item_id), findById(getCartLines(seen), line.item_id)];
    return !hasQuantity(
      line,
      known.flatMap((earlier) => earlier?.qty ?? []),
    );
  });

/** Removes lines from the cart. Shows a message instead if another device has changed one of them meanwhile. */
export const removeProducts =
  (products: CartItem | readonly CartItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const itemIds = [products].flat().flatMap(({ item_id }) => item_id || []);
    if (itemIds.length === 0) return false;
    const isRemoved = ({ item_id }: CartItem) => itemIds.some((id) => isSameId(id, item_id));
    const { CartReducer: seen } = getState();
    const remove: AppThunk<Promise<boolean>> = async (dispatch) => {
      if (!(await dispatch(ensureFreshCart()))) return false;
      const lines = getCartItems(getState().CartReducer.cart).filter(isRemoved);
      const unseenLine = findUnseenLine(seen, lines);
      if (unseenLine) {
        showChangedElsewhere(unseenLine);
        return false;
      }
      const change = postCartProductsRemove(lines.map(({ item_id }) => item_id));
      const wasAppliedIn = ({ items = [] }: Cart) => !items.some(isRemoved);
      // Another device may have removed them already.
      if (lines.length > 0 && (await dispatch(changeCart(change, { wasAppliedIn, types: REMOVE_TYPES }))).is !== 'done')
        return false;
      for (const itemId of itemIds) dispatch(setQuantityState(itemId));
      return true;
    };
    return dispatch(runInCartQueue(false, remove));
  };

const isEmpty = ({ items }: Cart) => items?.length === 0;

/** Empties the cart. Shows a message instead if another device has changed it meanwhile. */
export const apiPostCartProductsRemoveAll = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { CartReducer: seen } = getState();
  const removeAll: AppThunk<Promise<boolean>> = async (dispatch) => {
    if (!(await dispatch(ensureFreshCart()))) return false;
    if (findUnseenLine(seen, getCartItems(getState().CartReducer.cart))) {
      AlertManager.singleAlert(strings('cart.notEmptied'));
      return false;
    }
    const options = { wasAppliedIn: isEmpty, types: REMOVE_TYPES };
    const { is } = await dispatch(changeCart(postCartProductsRemoveAll(), options));
    if (is !== 'done') return false;
    for (const itemId of Object.keys(getState().CartReducer.quantities)) dispatch(setQuantityState(itemId));
    return true;
  };
  return dispatch(runInCartQueue(false, removeAll));
};

// Quantity of a line

const DEBOUNCE_TIME = 1000;

/** Sends the quantity of a line as the customer sees it. Shows a message if another device has changed it, too. */
const sendLine =
  ({ item_id, product_id, qty }: CartItem, change: QuantityChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isChangedElsewhere = !hasQuantity(findById(getState().CartReducer.cart?.items, item_id), [change.before]);
    dispatch(setSentQuantity(item_id, qty));
    const { is } = await dispatch(putLines([{ item_id, product_id, qty, options: [] }]));
    dispatch(setSentQuantity(item_id));
    if (is === 'done' && isChangedElsewhere)
      showChangedElsewhere(findById(getCartLines(getState().CartReducer), item_id));
  };

/** Sends the latest quantity of a line, after the pending requests of the cart. */
const sendQuantity = (itemId: Id) =>
  runInCartQueue(undefined, async (dispatch, getState) => {
    const getChange = () => getState().CartReducer.quantities[itemId];
    const findLine = () => findById(getCartLines(getState().CartReducer), itemId);
    // The quantity has already been sent or dropped.
    if (!getChange()) return;
    const product = findLine()?.name ?? '';
    const isUpToDate = await dispatch(ensureFreshCart());
    const change = getChange();
    const line = findLine();
    if (isUpToDate && change) {
      if (line) await dispatch(sendLine(line, change));
      else AlertManager.singleAlert(strings('cart.removedElsewhere', { product }));
    }
    if (getChange()?.id === change?.id) dispatch(setQuantityState(itemId));
  });

/**
 * Shows a new quantity at once (optimistic update), and sends it after a second without another change (debounce). Each
 * line has its own timer.
 */
export const setQuantity =
  (itemId: Id, quantity: string, isTyped = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const getLastId = () => getState().CartReducer.quantities[itemId]?.id;
    dispatch(setQuantityState(itemId, quantity, isTyped));
    const id = getLastId();
    await wait(DEBOUNCE_TIME);
    if (getLastId() === id) await dispatch(sendQuantity(itemId));
  };

/** Sends all waiting quantities now. Returns true if they and all pending changes succeed. */
export const flushCartChanges = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { failures, quantities } = getState().CartReducer;
  for (const itemId of Object.keys(quantities)) void dispatch(sendQuantity(itemId));
  return dispatch(runInCartQueue(false, async () => getState().CartReducer.failures === failures));
};

const changeQuantity =
  ({ item_id }: CartItem, next: (line: CartItem) => string | undefined, isTyped = false): AppThunk =>
  (dispatch, getState) => {
    // Use the current line: quick taps come faster than renders.
    const line = findById(getCartLines(getState().CartReducer), item_id);
    const quantity = line?.qty && next(line);
    if (quantity) void dispatch(setQuantity(item_id, quantity, isTyped));
  };

export const quantityIncrease = (line: CartItem) => changeQuantity(line, getIncreasedQuantity);
export const quantityDecrease = (line: CartItem) =>
  changeQuantity(line, (current) => (isAtMinimum(current) ? undefined : getDecreasedQuantity(current)));
export const quantityUpdate = (line: CartItem, text: string) =>
  changeQuantity(line, (current) => getTypedQuantity(current, text), true);

/** Applies a quantity typed on a product card: 0 removes the line, an empty field changes nothing. */
export const applyTypedQuantity =
  (line: CartItem, text: string): AppThunk =>
  (dispatch) => {
    const typed = Number.parseInt(text, 10);
    if (Number.isNaN(typed)) return;
    if (typed === 0) void dispatch(removeProducts(line));
    else dispatch(quantityUpdate(line, text));
  };
