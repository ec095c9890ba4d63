import type { Action } from '@reduxjs/toolkit';
import { type Session, isLoggedIn } from '@/account/session/session.rules';
import { callApi, showFailure, showLost } from '@/api/callApi';
import {
  type CartLine,
  getCart,
  getCartConditions,
  postCartProducts,
  postCartProductsRemove,
  postCartProductsRemoveAll,
  putCartProducts,
} from '@/api/catalog.endpoints';
import type { SentRequest } from '@/api/endpoint';
import { type Failure, type OnError, type OnSuccess, answerOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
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
import {
  type QuantityChange,
  dropRefused,
  endQuantityChanges,
  isChanged,
  nextRequest,
  storeAnswer,
  takeUnconfirmed,
  waitToSend,
} from './cart.answers';
import { getCartItems } from './cart.rules';
import {
  type Cart,
  type CartItem,
  CartTypes,
  setCartItemState,
  setLoadingConditions,
  setLoadingItemState,
  setLoadingState,
  setQuantityState,
} from './cart.state';

// Reading

let emptyNotice: ReturnType<typeof setTimeout> | undefined;

/** There is nothing left to pay for: the customer learns it where the shopping goes on. */
function leaveCheckout() {
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  clearTimeout(emptyNotice);
  emptyNotice = setTimeout(() => AlertManager.singleAlert(strings('cart.emptyCart')), 2000);
}

/** Ends everything that the cart has put off. The logout calls it. */
export function endCartTimers(): void {
  clearTimeout(emptyNotice);
  endQuantityChanges();
}

/** Reads the cart. A failure keeps the one that is there; only who has asked for it hears of it. */
export const readCart =
  (session: Session, isAsked: boolean): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const request = nextRequest();
    return dispatch(
      callApi((onError, onSuccess) => getCart(session, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (cart) => {
          if (RouteManager.currentScene() === RouteManager.checkout && cart.items?.length === 0) leaveCheckout();
          dispatch(storeAnswer(request, cart));
        },
        onError: (failure) => {
          dispatch({ type: CartTypes.GET_CART_FAILED });
          if (isAsked) showFailure(failure);
        },
        onLost: isAsked ? showLost : undefined,
      }),
    );
  };

/** Brings the cart up to date without a word. */
export const apiGetCart = (session: Session) => readCart(session, false);

/** Says why the cart can't be had as it is, and keeps it for the lines that it speaks of. */
const tellRefusal =
  (failure: Failure): AppThunk<void> =>
  (dispatch) => {
    showFailure(failure);
    dispatch(setCartItemState({ prop: 'refusal', value: answerOf(failure).outcome.message ?? '' }));
  };

/** Checks the cart against what one customer may buy, and goes on when it passes. */
export const apiGetCartConditions =
  (next: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getCartConditions, {
        busy: setLoadingConditions,
        onSuccess: next,
        onError: (failure) => dispatch(tellRefusal(failure)),
        onLost: showLost,
      }),
    );

// Changing

type Change = {
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Cart>;
  busy?: (on: boolean) => Action;
  types: readonly [success: string, failed: string];
  /** The line whose quantity is changed. */
  itemId?: string;
  onSuccess?: () => void;
};

const isCart = (answer: object): answer is Cart => 'items' in answer && Array.isArray(answer.items);

const running = new Set<Promise<boolean>>();

/** Sends a change of the cart. What comes back, also with a refusal, is the cart as it is now. */
const changeCart =
  ({ send, busy = setLoadingState, types: [success, failed], itemId, onSuccess }: Change): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const request = nextRequest(itemId);
    const store = (answer: object) => {
      if (isCart(answer) && !dispatch(storeAnswer(request, answer))) void dispatch(apiGetCart(getState().UserReducer));
    };
    const done = dispatch(
      callApi(send, {
        busy,
        onSuccess: (answer) => {
          dispatch({ type: success });
          store(answer);
          onSuccess?.();
        },
        onError: (failure) => {
          dispatch({ type: failed });
          store(answerOf(failure).outcome);
          dropRefused(request);
          dispatch(tellRefusal(failure));
        },
        onLost: showLost,
      }),
    );
    running.add(done);
    void done.finally(() => running.delete(done));
    return done;
  };

/**
 * Makes a change in the place of what waits to be sent of these lines, or of all. When it fails, that goes out after
 * all, unless the customer has set something else meanwhile.
 */
const changeInstead =
  (itemIds: readonly string[] | undefined, change: AppThunk<Promise<boolean>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const waiting = endQuantityChanges(itemIds);
    const isDone = await dispatch(change);
    if (isDone) return true;
    for (const { itemId, productId, quantity } of waiting) {
      if (!isChanged(itemId)) dispatch(showAndSend(itemId, productId, quantity));
    }
    return false;
  };

/** Waits for the changes that are on their way. Resolves to true when all were made. */
export const changesDone = async (): Promise<boolean> => (await Promise.all(running)).every(Boolean);

const POSTED = [CartTypes.POST_CART_PRODUCTS_SUCCESS, CartTypes.POST_CART_PRODUCTS_FAILED] as const;
const PUT = [CartTypes.PUT_CART_PRODUCTS_SUCCESS, CartTypes.PUT_CART_PRODUCTS_FAILED] as const;
const REMOVED = [CartTypes.POST_CART_PRODUCTS_REMOVE_SUCCESS, CartTypes.POST_CART_PRODUCTS_REMOVE_FAILED] as const;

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

/** Puts new lines into the cart: for a product of a list, which shows it, or for the page. */
const postLines =
  (lines: CartLine[], page: ProductState, fromList: boolean, productId?: string): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      changeCart({
        send: (onError, onSuccess) => postCartProducts(lines, fromList, onError, onSuccess),
        busy: (on) => (productId ? setLoadingItemListState(productId, on) : setLoadingState(on)),
        types: POSTED,
        onSuccess: () => tellAdded(page),
      }),
    );

const putLines = (lines: CartLine[], fromList: boolean, line: Pick<Change, 'busy' | 'itemId'> = {}) =>
  changeCart({
    send: (onError, onSuccess) => putCartProducts(lines, fromList, onError, onSuccess),
    types: PUT,
    ...line,
  });

/** The page was opened from a line that the cart still has. */
const isLineOfCart = ({ data }: ProductState, lines: readonly CartItem[]) =>
  data?.item_type === ItemType.CART && lines.some(({ item_id }) => item_id === data.item_id);

/** Puts what the product page holds into the cart, or changes the line from which it was opened. */
export const addToCart =
  (productId?: string, fromList = false): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { ProductReducer: page, CartReducer } = getState();
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { addCart: true, productId });
      return false;
    }
    const isChange = isLineOfCart(page, getCartItems(CartReducer.cart));
    const lines = isChange ? getJsonProductsFromCart(page) : getJsonProducts(page);
    if (!lines) return false;
    const line = getLineOfChoice(getState());
    const change = isChange ? putLines(lines, fromList) : postLines(lines, page, fromList, productId);
    return dispatch(changeInstead(line ? [line.item_id] : [], change));
  };

export const addToCartFromRecipe =
  (products: readonly ProductOfRecipe[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
      return false;
    }
    const lines = getJsonProductsFromRecipe(products, getState().UserReducer.storeCode);
    return dispatch(
      changeCart({
        send: (onError, onSuccess) => postCartProducts(lines, true, onError, onSuccess),
        types: POSTED,
        onSuccess: () => AlertManager.singleAlert(strings('recipes.productsAddedToCart')),
      }),
    );
  };

// Removing

const removeLines = (send: Change['send'], itemIds?: readonly string[]) =>
  changeInstead(itemIds, changeCart({ send, types: REMOVED }));

export const removeProducts =
  (lines: CartItem | readonly CartItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const itemIds = [lines].flat().flatMap(({ item_id }) => item_id || []);
    if (itemIds.length === 0) return false;
    return dispatch(removeLines((onError, onSuccess) => postCartProductsRemove(itemIds, onError, onSuccess), itemIds));
  };

export const apiPostCartProductsRemoveAll = () => removeLines(postCartProductsRemoveAll);

// The quantity of a line

const PAUSE = 1000;

const findLine =
  (itemId: string): AppThunk<CartItem | undefined> =>
  (_, getState) =>
    getCartItems(getState().CartReducer.cart).find(({ item_id }) => item_id === itemId);

type SetQuantity = Pick<QuantityChange, 'itemId' | 'productId' | 'quantity'>;

const sendQuantity =
  ({ itemId, productId, quantity }: SetQuantity): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    // The cart may have been emptied meanwhile, by a logout or by another store.
    if (!dispatch(findLine(itemId))) {
      endQuantityChanges([itemId]);
      return true;
    }
    const line = { item_id: itemId, product_id: productId, qty: quantity, options: [] };
    return dispatch(putLines([line], false, { itemId, busy: (on) => setLoadingItemState(productId, on) }));
  };

/** Sends the line's new quantity once the customer has paused for a second. Other lines wait on their own. */
export const setQuantity =
  (itemId: string, productId: string, quantity: string): AppThunk =>
  (dispatch) => {
    const change = { itemId, productId, quantity };
    waitToSend(change, PAUSE, () => void dispatch(sendQuantity(change)));
  };

/** Sends at once what the backend may not know yet. Resolves to true when it has the quantities that are shown. */
export const sendQuantities = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const sent = await Promise.all(takeUnconfirmed().map((change) => dispatch(sendQuantity(change))));
  return sent.every(Boolean);
};

/** Shows a line's new quantity at once, and sends it later. */
const showAndSend =
  (itemId: string, productId: string, quantity: string): AppThunk =>
  (dispatch) => {
    dispatch(setQuantityState(productId, quantity));
    dispatch(setQuantity(itemId, productId, quantity));
  };

const changeQuantity =
  ({ item_id }: CartItem, next: (line: CartItem) => string | undefined): AppThunk =>
  (dispatch) => {
    // The line as it is now: quick taps come faster than the screen is drawn.
    const line = dispatch(findLine(item_id));
    const quantity = line && next(line);
    if (line && quantity !== undefined) dispatch(showAndSend(item_id, line.product_id, quantity));
  };

export const quantityIncrease = (line: CartItem) => changeQuantity(line, increasedQuantity);
export const quantityDecrease = (line: CartItem) =>
  changeQuantity(line, (current) => (isAtMinimum(current) ? undefined : decreasedQuantity(current)));
export const quantityUpdate = (line: CartItem, text: string) =>
  changeQuantity(line, (current) => typedQuantity(current, text));

/** Follows what is being typed into a card's quantity: nothing yet, 0 to remove the line, or a quantity. */
export const quantityTyped =
  (line: CartItem, text: string): AppThunk =>
  (dispatch) => {
    const typed = Number.parseInt(text, 10);
    if (Number.isNaN(typed)) return;
    if (typed === 0) void dispatch(removeProducts(line));
    else dispatch(quantityUpdate(line, text));
  };
