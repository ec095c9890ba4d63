import { isLoggedIn } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import { type QueryOptions, type RequestOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import {
  type CartLine,
  getCart,
  getCartConditions,
  postCartProducts,
  postCartProductsRemove,
  postCartProductsRemoveAll,
  putCartProducts,
} from '@/api/catalog.endpoints';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type MutationResult, type Failed, type Result, isFailed } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { setQuantityFromChoice } from '../product/product.actions';
import { getChosenChild, getLineOfChoice } from '../product/product.rules';
import { ItemType, type ProductState } from '../product/product.state';
import { decreasedQuantity, increasedQuantity, isAtMinimum, typedQuantity } from '../product/quantity.rules';
import {
  type ProductOfRecipe,
  getJsonProducts,
  getJsonProductsFromCart,
  getJsonProductsFromRecipe,
} from '../product/requestLines';
import { setLoadingItemListState } from '../productsList/productsList.state';
import { getLines } from './cart.lines';
import { runInCartQueue } from './cart.queue';
import { parseCart } from './cart.parser';
import { type LinesToSend, cartHasLines, linesToSend } from './linesToSend';
import {
  type Cart,
  type CartItem,
  CartTypes,
  changeFailed,
  setCartInfo,
  setCartItemState,
  setLoadingConditions,
  setQuantityState,
} from './cart.state';

/** Of all that reads or changes the cart. */
const topic = 'cart';

// Fetching

/** In the checkout, where no order has emptied the cart. */
const isCheckingOut = ({ CheckoutReducer }: RootState) =>
  RouteManager.sceneBeneath() === RouteManager.checkout && CheckoutReducer.order.is === 'notBegun';

/** There is nothing left to pay for: the customer learns it where the shopping goes on. */
const leaveCheckout: AppThunk<Promise<void>> = async (_, getState) => {
  const isSessionOver = watchSession(getState);
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  await wait(2000);
  if (!isSessionOver()) AlertManager.singleAlert(strings('cart.emptyCart'));
};

/** Whoever has chosen a quantity on the product page before the cart was known learns what is there. */
const showLineOnPage: AppThunk = (dispatch, getState) => {
  const isOfCatalog = !getState().ProductReducer.data?.item_type;
  if (isOfCatalog && getLineOfChoice(getState())) dispatch(setQuantityFromChoice());
};

/** Fetches the cart. A failure keeps the last one. */
export const apiGetCart = (options?: Pick<QueryOptions, 'inBackground' | 'showsError'>) =>
  runInCartQueue<Result<Cart>>({ is: 'stale' }, async (dispatch, getState) => {
    const result = await dispatch(fetchQuery(getCart(getState().UserReducer), { topic, ...options }));
    if (result.is === 'done') {
      const isFirst = getState().CartReducer.cart === null;
      if (result.data.items?.length === 0 && isCheckingOut(getState())) void dispatch(leaveCheckout);
      dispatch(setCartInfo(result.data));
      if (isFirst) dispatch(showLineOnPage);
    }
    if (isFailed(result)) dispatch({ type: CartTypes.GET_CART_FAILED });
    return result;
  });

/**
 * Fetches the cart after a request that may have changed it. Returns `undefined` if that fails, and retries in the
 * background with exponential backoff.
 */
export const refetchCart =
  (pause = 10_000): AppThunk<Promise<Cart | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(apiGetCart({ inBackground: true }));
    if (isFailed(result)) void dispatch(tryAgain(pause));
    return result.is === 'done' ? result.data : undefined;
  };

const tryAgain =
  (pause: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const { cart } = getState().CartReducer;
    await wait(pause);
    // Another response may have contained the cart meanwhile.
    if (!isSessionOver() && getState().CartReducer.cart === cart) await dispatch(refetchCart(2 * pause));
  };

/** Checks the cart against what one customer may buy, and goes on when it passes. */
export const apiGetCartConditions =
  (next: AppThunk<Promise<void>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCartConditions(), { busy: setLoadingConditions, showsError: true }));
    if (result.is === 'refused') dispatch(setCartItemState({ prop: 'refusal', value: result.message }));
    if (result.is === 'done') await dispatch(next);
  };

// Changing

type Proof =
  | {
      /**
       * Whether a cart shows that the change was made: one that has shown it `before` is no proof. Nothing where that one
       * isn't known, and only it could tell.
       */
      wasAppliedIn: (cart: Cart, before: Cart | null) => boolean | undefined;
    }
  /** Where no cart shows it: reads whether the change was made. */
  | { wasApplied: () => AppThunk<Promise<boolean | undefined>> };

export type CartChangeOptions = Pick<QueryOptions, 'busy' | 'showsError'> &
  Pick<RequestOptions, 'handledCodes' | 'unknownMessage'> &
  Proof & {
    /** Said beside what became of it. */
    types?: readonly [success: string, failed: string];
  };

/** Stores the cart that came with an answer. Where none did, the cart is read. */
const keepCart =
  (answer: unknown): AppThunk<Promise<Cart | undefined>> =>
  async (dispatch) => {
    const cart = parseCart(answer);
    if (cart) dispatch(setCartInfo(cart));
    return cart ?? dispatch(refetchCart());
  };

/**
 * Sends a change that affects the cart or its price. The response usually contains the cart, also if the change is refused.
 * Otherwise the cart is fetched.
 */
export const changeCart = <Answer>(change: Mutation<Answer>, { types, ...changing }: CartChangeOptions) =>
  runInCartQueue<MutationResult<Answer>>({ is: 'stale' }, async (dispatch, getState) => {
    const { handledCodes = [], showsError = true } = changing;
    const before = getState().CartReducer.cart;
    const wasApplied = (failed: Failed) => async () => {
      const cart = await dispatch(keepCart(failed.is === 'refused' ? failed.body : undefined));
      if ('wasApplied' in changing) return dispatch(changing.wasApplied());
      if (!cart) return failed.is === 'refused' ? false : undefined;
      return changing.wasAppliedIn(cart, before) && !(before && changing.wasAppliedIn(before, before));
    };
    const result = await dispatch(mutate(change, { topic, ...changing, wasApplied }));
    const isOwn = result.is === 'refused' && handledCodes.includes(result.code);
    if (isOwn) await dispatch(keepCart(result.body));
    if (result.is === 'done' && result.data) await dispatch(keepCart(result.data));
    if (types) dispatch({ type: types[result.is === 'done' ? 0 : 1] });
    if (isFailed(result)) {
      const isSaid = result.is === 'refused' && showsError && !isOwn;
      dispatch(changeFailed(isSaid ? result.message : ''));
    }
    return result;
  });

const POSTED = [CartTypes.POST_CART_PRODUCTS_SUCCESS, CartTypes.POST_CART_PRODUCTS_FAILED] as const;
const PUT = [CartTypes.PUT_CART_PRODUCTS_SUCCESS, CartTypes.PUT_CART_PRODUCTS_FAILED] as const;
const REMOVED = [CartTypes.POST_CART_PRODUCTS_REMOVE_SUCCESS, CartTypes.POST_CART_PRODUCTS_REMOVE_FAILED] as const;

// Adding

type Putting = Pick<CartChangeOptions, 'busy' | 'showsError' | 'unknownMessage'> & {
  /** They were chosen in a list of products. */
  fromList?: boolean;
};

const postLines = (lines: readonly CartLine[], { fromList = false, ...asking }: Putting) =>
  changeCart(postCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: POSTED, ...asking });

const putLines = (lines: readonly CartLine[], { fromList = false, ...asking }: Putting = {}) =>
  changeCart(putCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: PUT, ...asking });

/** It takes all or nothing: who tries again after a refusal gets nothing twice. */
const sendLines =
  ({ changed, added, back }: LinesToSend, putting: Putting): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    // What was set on a card counts no more.
    for (const { item_id } of changed) dispatch(setQuantityState(item_id));
    if (changed.length > 0 && (await dispatch(putLines(changed, putting))).is !== 'done') return false;
    if (added.length === 0) return true;
    const { is } = await dispatch(postLines(added, putting));
    if (is !== 'done' && back.length > 0) await dispatch(putLines(back, { showsError: false }));
    return is === 'done';
  };

/** Puts products into the cart. If it contains them already, `isMore` adds to their quantity instead of replacing it. */
const putIntoCart = (wishes: readonly CartLine[], isMore: boolean, putting: Putting) =>
  runInCartQueue(false, async (dispatch, getState) => {
    const isKnown = () => getState().CartReducer.cart !== null;
    if (!isKnown()) await dispatch(apiGetCart({ showsError: true }));
    const unknownMessage = isMore ? strings('cart.mayBeAdded') : undefined;
    const lines = linesToSend(wishes, getLines(getState().CartReducer), isMore);
    return isKnown() && dispatch(sendLines(lines, { ...putting, unknownMessage }));
  });

/** "Added 2 articles", and their name. */
function addedText(page: ProductState): string {
  const { data, quantityUn, quantityKgs, quantityGrs } = page;
  const product = data?.name ?? '';
  const isByUnits = data?.measure_unit !== 'KG' || getChosenChild(page)?.measure_unit === 'UN';
  if (isByUnits) return strings('cart.addedUn', { count: quantityUn, product });
  if (quantityKgs === 0) return strings('cart.addedKg.grs', { grs: quantityGrs, product });
  return strings('cart.addedKg.kgs', { kgr: quantityKgs, grs: quantityGrs, product });
}

const tellAdded = (page: ProductState) => {
  if (RouteManager.currentScene() !== RouteManager.productDetail) return;
  RouteManager.route(RouteManager.lightBoxProduct, { message: addedText(page) });
};

/** Puts what the product page holds into the cart, or changes the line from which it was opened. */
export const addToCart =
  (productId?: Id, fromList = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { ProductReducer: page, CartReducer } = getState();
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { addCart: true, productId });
      return false;
    }
    const isLine = page.data?.item_type === ItemType.CART;
    const lines = isLine ? getJsonProductsFromCart(page) : getJsonProducts(page);
    if (!lines) return false;
    const busy = productId ? (on: boolean) => setLoadingItemListState(productId, on) : undefined;
    // A guest didn't know what the cart has of it.
    const isMore = CartReducer.cart === null;
    const isDone = await dispatch(putIntoCart(lines, isMore, { fromList, busy }));
    if (isDone && !isLine) tellAdded(page);
    // The cart may hold another quantity than the one that was sent.
    const { ProductReducer: now } = getState();
    if (isDone && (isMore ? now.data === page.data : now === page)) dispatch(setQuantityFromChoice());
    return isDone;
  };

/** Puts a recipe's products into the cart, beside what is there of them. */
export const addToCartFromRecipe =
  (products: readonly ProductOfRecipe[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
      return false;
    }
    // The second of two quick taps may come before the button is drawn busy.
    if (getState().CartReducer.isLoading) return false;
    const lines = getJsonProductsFromRecipe(products, getState().UserReducer.storeCode);
    const isDone = await dispatch(putIntoCart(lines, true, { fromList: true }));
    if (isDone) AlertManager.singleAlert(strings('recipes.productsAddedToCart'));
    return isDone;
  };

// Removing

export const removeProducts =
  (lines: CartItem | readonly CartItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const itemIds = [lines].flat().flatMap(({ item_id }) => item_id || []);
    if (itemIds.length === 0) return false;
    const wasAppliedIn = ({ items = [] }: Cart) =>
      !items.some((line) => itemIds.some((id) => isSameId(line.item_id, id)));
    const { is } = await dispatch(changeCart(postCartProductsRemove(itemIds), { wasAppliedIn, types: REMOVED }));
    return is === 'done';
  };

export const apiPostCartProductsRemoveAll = () =>
  changeCart(postCartProductsRemoveAll(), { wasAppliedIn: ({ items }) => items?.length === 0, types: REMOVED });

// The quantity of a line

const PAUSE = 1000;

/** Sends what the customer has set for a line by the time that its turn comes. */
const sendQuantity = (itemId: Id) =>
  runInCartQueue(undefined, async (dispatch, getState) => {
    const { cart, quantities } = getState().CartReducer;
    const set = quantities[itemId];
    // It has been sent already.
    if (!set) return;
    const line = cart?.items?.find(({ item_id }) => isSameId(item_id, itemId));
    // There may be no such line any more.
    if (line) {
      const { item_id, product_id } = line;
      await dispatch(putLines([{ item_id, product_id, qty: set.qty, options: [] }]));
    }
    if (getState().CartReducer.quantities[itemId] === set) dispatch(setQuantityState(itemId));
  });

/** Shows a line's new quantity at once, and sends it after a pause of a second. Other lines wait on their own. */
export const setQuantity =
  (itemId: Id, quantity: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const read = () => getState().CartReducer.quantities[itemId];
    dispatch(setQuantityState(itemId, quantity));
    const set = read();
    await wait(PAUSE);
    if (read() === set) await dispatch(sendQuantity(itemId));
  };

/** Sends at once what waits to be sent. Resolves to true when that was done, and all that was on its way. */
export const finishChanges = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { failures, quantities } = getState().CartReducer;
  for (const itemId of Object.keys(quantities)) void dispatch(sendQuantity(itemId));
  return dispatch(runInCartQueue(false, async () => getState().CartReducer.failures === failures));
};

const changeQuantity =
  ({ item_id }: CartItem, next: (line: CartItem) => string | undefined): AppThunk =>
  (dispatch, getState) => {
    // The line as it is now: quick taps come faster than the screen is drawn.
    const line = getLines(getState().CartReducer).find((line) => isSameId(line.item_id, item_id));
    const quantity = line?.qty && next(line);
    if (quantity) void dispatch(setQuantity(item_id, quantity));
  };

export const quantityIncrease = (line: CartItem) => changeQuantity(line, increasedQuantity);
export const quantityDecrease = (line: CartItem) =>
  changeQuantity(line, (current) => (isAtMinimum(current) ? undefined : decreasedQuantity(current)));
export const quantityUpdate = (line: CartItem, text: string) =>
  changeQuantity(line, (current) => typedQuantity(current, text));

/** Takes what was typed into a card's quantity: nothing, 0 to remove the line, or a quantity. */
export const quantityTyped =
  (line: CartItem, text: string): AppThunk =>
  (dispatch) => {
    const typed = Number.parseInt(text, 10);
    if (Number.isNaN(typed)) return;
    if (typed === 0) void dispatch(removeProducts(line));
    else dispatch(quantityUpdate(line, text));
  };
