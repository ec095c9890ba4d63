import type { Action } from '@reduxjs/toolkit';
import { type Session, isLoggedIn } from '@/account/session/session.rules';
import type { OnFailed } from '@/api/answer';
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
import { type Failure, type OnError, type OnSuccess, type Outcome, answerOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { Step } from '@/checkout/checkout/checkout.rules';
import { strings } from '@/ui/texts';
import { getChosenChild, getLineOfChoice } from '../product/product.rules';
import { ItemType, type ProductState } from '../product/product.state';
import { setQuantityFromChoice } from '../product/product.actions';
import { decreasedQuantity, increasedQuantity, isAtMinimum, typedQuantity } from '../product/quantity.rules';
import {
  type ProductOfRecipe,
  getJsonProducts,
  getJsonProductsFromCart,
  getJsonProductsFromRecipe,
} from '../product/requestLines';
import { setLoadingItemListState } from '../productsList/productsList.state';
import { endTurns, inTurn } from './cart.queue';
import { getLines } from './cart.lines';
import {
  type Cart,
  type CartItem,
  CartTypes,
  setCartInfo,
  setCartItemState,
  setLoadingConditions,
  setQuantityState,
} from './cart.state';

// Reading

let emptyNotice: ReturnType<typeof setTimeout> | undefined;

/** In the checkout, where no order has emptied the cart. */
const isCheckingOut = ({ CheckoutReducer }: RootState) =>
  RouteManager.sceneBeneath() === RouteManager.checkout &&
  CheckoutReducer.checkoutStep !== Step.FOUR &&
  !CheckoutReducer.isOrderOpen;

/** There is nothing left to pay for: the customer learns it where the shopping goes on. */
function leaveCheckout() {
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  clearTimeout(emptyNotice);
  emptyNotice = setTimeout(() => AlertManager.singleAlert(strings('cart.emptyCart')), 2000);
}

const fetchCart =
  (session: Parameters<typeof getCart>[0], onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      callApi((onError, onSuccess) => getCart(session, onError, onSuccess), {
        onSuccess: (cart) => {
          if (cart.items?.length === 0 && isCheckingOut(getState())) leaveCheckout();
          dispatch(setCartInfo(cart));
        },
        onError: onFailed ? undefined : () => {},
        onFailed: (why) => {
          dispatch({ type: CartTypes.GET_CART_FAILED });
          onFailed?.(why);
        },
      }),
    );

/** Reads the cart. A failure keeps the one that is there, without a word but to who asks why. */
export const apiGetCart = (session: Session, onFailed?: OnFailed) => inTurn(fetchCart(session, onFailed));

let nextTry: ReturnType<typeof setTimeout> | undefined;

/**
 * Reads the cart until an answer comes: what was sent without one may have been done or not. Each time it waits twice
 * as long. No timer runs while the phone shows another app.
 */
const findOut =
  (asker: string, pause = 10_000): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    clearTimeout(nextTry);
    const hasLeft = () => getState().UserReducer.accessToken !== asker;
    if (hasLeft()) return false;
    const isKnown = await dispatch(fetchCart({ ...getState().UserReducer, isSilent: true }));
    if (!isKnown && !hasLeft()) {
      nextTry = setTimeout(() => void dispatch(inTurn(findOut(asker, 2 * pause))), pause);
    }
    return isKnown;
  };

/** Ends everything that the cart has put off. The logout calls it. */
export function endCartTimers(): void {
  clearTimeout(emptyNotice);
  clearTimeout(nextTry);
  for (const pause of pauses.values()) clearTimeout(pause);
  endTurns();
}

/** Keeps why the cart can't be had as it is, for the lines that it speaks of. */
const keepRefusal = (failure: Failure) =>
  setCartItemState({ prop: 'refusal', value: answerOf(failure).outcome.message ?? '' });

/** Checks the cart against what one customer may buy, and goes on when it passes. */
export const apiGetCartConditions =
  (next: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getCartConditions, {
        busy: setLoadingConditions,
        onSuccess: next,
        onError: (failure) => {
          dispatch(keepRefusal(failure));
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );

// Changing

type Change = {
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Cart | Outcome>;
  busy?: (on: boolean) => Action;
  /** Outcomes with a meaning of their own. */
  codes?: Readonly<Record<string, (outcome: Outcome) => void>>;
  /** Said beside the new cart. */
  types?: readonly [success: string, failed: string];
  onSuccess?: (answer: Cart | Outcome) => void;
  /** In place of the message, for a refusal that speaks of no line of the cart. */
  onRefused?: (failure: Failure) => void;
};

let failedChanges = 0;

/** Sends a change of the cart. What comes back, as a rule also with a refusal, is the cart as it is now. */
const sendChange =
  ({ send, busy, codes, types, onSuccess, onRefused }: Change): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const asker = getState().UserReducer.accessToken;
    let isKnown = false;
    let refusal: Failure;
    const store = (answer: Cart | Outcome) => {
      isKnown = 'items' in answer && Array.isArray(answer.items);
      dispatch(setCartInfo(answer as Cart));
    };
    const isDone = await dispatch(
      callApi(send, {
        busy,
        codes,
        onSuccess: (answer) => {
          if (types) dispatch({ type: types[0] });
          store(answer);
          onSuccess?.(answer);
        },
        onError: (failure) => {
          if (types) dispatch({ type: types[1] });
          store(answerOf(failure).outcome);
          if (onRefused) return onRefused(failure);
          showFailure(failure);
          refusal = failure;
        },
        onLost: showLost,
      }),
    );
    if (!isDone) failedChanges += 1;
    if (!isKnown) await dispatch(findOut(asker));
    if (refusal) dispatch(keepRefusal(refusal));
    return isDone;
  };

/** For whatever changes what the cart costs. Where its answer isn't the cart, the cart is read. */
export const changeCart = (change: Change) => inTurn(sendChange(change));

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
const postLines = (lines: CartLine[], page: ProductState, fromList: boolean, productId?: string): Change => ({
  send: (onError, onSuccess) => postCartProducts(lines, fromList, onError, onSuccess),
  busy: productId ? (on) => setLoadingItemListState(productId, on) : undefined,
  types: POSTED,
  onSuccess: () => tellAdded(page),
});

const putLines = (lines: CartLine[], fromList: boolean): Change => ({
  send: (onError, onSuccess) => putCartProducts(lines, fromList, onError, onSuccess),
  types: PUT,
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
    const isChange = isLineOfCart(page, getLines(CartReducer));
    const lines = isChange ? getJsonProductsFromCart(page) : getJsonProducts(page);
    if (!lines) return false;
    // What was set on a card counts no more.
    const line = getLineOfChoice(getState());
    if (line) dispatch(setQuantityState(line.item_id));
    const isDone = await dispatch(
      changeCart(isChange ? putLines(lines, fromList) : postLines(lines, page, fromList, productId)),
    );
    // The cart may hold another quantity than the one that was sent.
    if (isDone && getState().ProductReducer === page) dispatch(setQuantityFromChoice());
    return isDone;
  };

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
    return dispatch(
      changeCart({
        send: (onError, onSuccess) => postCartProducts(lines, true, onError, onSuccess),
        types: POSTED,
        onSuccess: () => AlertManager.singleAlert(strings('recipes.productsAddedToCart')),
      }),
    );
  };

// Removing

export const removeProducts =
  (lines: CartItem | readonly CartItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const itemIds = [lines].flat().flatMap(({ item_id }) => item_id || []);
    if (itemIds.length === 0) return false;
    const send: Change['send'] = (onError, onSuccess) => postCartProductsRemove(itemIds, onError, onSuccess);
    return dispatch(changeCart({ send, types: REMOVED }));
  };

export const apiPostCartProductsRemoveAll = () => changeCart({ send: postCartProductsRemoveAll, types: REMOVED });

// The quantity of a line

const PAUSE = 1000;
const pauses = new Map<string, ReturnType<typeof setTimeout>>();

/** Sends what the customer has set for a line by the time that its turn comes. */
const sendQuantity = (itemId: string) =>
  inTurn(async (dispatch, getState) => {
    const { cart, quantities } = getState().CartReducer;
    const line = cart?.items?.find(({ item_id }) => item_id === itemId);
    const quantity = quantities[itemId];
    // It has been sent already.
    if (quantity === undefined) return true;
    const change = line && { item_id: itemId, product_id: line.product_id, qty: quantity, options: [] };
    // There may be no such line any more.
    const isDone = !change || (await dispatch(sendChange(putLines([change], false))));
    if (getState().CartReducer.quantities[itemId] === quantity) dispatch(setQuantityState(itemId));
    return isDone;
  });

/** Shows a line's new quantity at once, and sends it after a pause of a second. Other lines wait on their own. */
export const setQuantity =
  (itemId: string, quantity: string): AppThunk =>
  (dispatch) => {
    dispatch(setQuantityState(itemId, quantity));
    clearTimeout(pauses.get(itemId));
    pauses.set(
      itemId,
      setTimeout(() => void dispatch(sendQuantity(itemId)), PAUSE),
    );
  };

/** Sends at once what waits to be sent. Resolves to true when that was done, and all that was on its way. */
export const finishChanges = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const before = failedChanges;
  for (const itemId of Object.keys(getState().CartReducer.quantities)) void dispatch(sendQuantity(itemId));
  return dispatch(inTurn(async () => failedChanges === before));
};

const changeQuantity =
  ({ item_id }: CartItem, next: (line: CartItem) => string | undefined): AppThunk =>
  (dispatch, getState) => {
    // The line as it is now: quick taps come faster than the screen is drawn.
    const line = getLines(getState().CartReducer).find((line) => line.item_id === item_id);
    const quantity = line && next(line);
    if (quantity !== undefined) dispatch(setQuantity(item_id, quantity));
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
