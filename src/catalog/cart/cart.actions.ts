import { type QueryOptions, type RequestOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type MutationResult, type Failed, type Result, isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { openHome } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { agreeToCart } from '@/checkout/checkout/checkout.state';
import { isOrderStarted } from '@/checkout/checkout/order.rules';
import { isCheckoutOpen } from '@/checkout/checkout/isCheckoutOpen';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { getCart, getCartConditions } from '../catalog.endpoints';
import { updatePageQuantity } from '../product/product.actions';
import { runInCartQueue } from './cart.queue';
import { parseCart } from './cart.parser';
import {
  type Cart,
  CartTypes,
  cartChangeFailed,
  setCartInfo,
  setCartItemState,
  setLoadingConditions,
} from './cart.state';

const topic = 'cart';

// Fetching

/** Returns true if the checkout is open and no order has been started. An order empties the cart. */
const isCheckingOut = (state: RootState) => isCheckoutOpen() && !isOrderStarted(state);

/**
 * Leaves the checkout, because there is nothing to pay for, and shows the reason afterwards. Shows none if the app has
 * found the order that has emptied the cart.
 */
export const leaveWithEmptyCart = (): AppThunk<Promise<void>> => async (_, getState) => {
  const isSessionOver = watchSession(getState);
  if (isCheckoutOpen()) openHome();
  await wait(2000);
  const isOrderFound = getState().CheckoutReducer.page.is === 'result';
  if (!isSessionOver() && !isOrderFound) AlertManager.singleAlert(strings('checkout.cartEmptied'));
};

/** Leaves the checkout if it is visible and the cart is empty, for example because another device has ordered. */
export const leaveEmptyCheckout = (): AppThunk => (dispatch, getState) => {
  const { cart } = getState().CartReducer;
  if (cart?.items?.length === 0 && isCheckingOut(getState())) void dispatch(leaveWithEmptyCart());
};

/** Shows the backend's message about the fetched cart, but only once. */
const showCartMessage =
  (message: string): AppThunk =>
  (dispatch, getState) => {
    if (message && message !== getState().CartReducer.message) AlertManager.singleAlert(message);
    dispatch(setCartItemState({ prop: 'message', value: message }));
  };

type GetCartOptions = Pick<QueryOptions, 'inBackground' | 'showsError'> & {
  /** True if the checkout stays open although the cart is empty. Default: false. */
  keepsCheckout?: boolean;
};

/**
 * Fetches and stores the cart. Leaves the checkout if the cart is empty. After a failure, the state keeps the previous
 * cart.
 */
export const apiGetCart = ({ keepsCheckout = false, showsError = false, inBackground }: GetCartOptions = {}) =>
  runInCartQueue<Result<Cart>>({ is: 'stale' }, async (dispatch, getState) => {
    const response = await dispatch(fetchQuery(getCart(getState().UserReducer), { topic, inBackground }));
    // A response with status 200 and an error code can contain the cart, too. The message is about one of its products.
    const cart = response.is === 'refused' && response.status === 200 ? parseCart(response.body) : undefined;
    const result: Result<Cart> = cart ? { is: 'done', data: cart } : response;
    if (result.is === 'done') {
      dispatch(setCartInfo(result.data));
      dispatch(showCartMessage(response.is === 'refused' ? response.message : ''));
      if (!keepsCheckout) dispatch(leaveEmptyCheckout());
      dispatch(updatePageQuantity());
    }
    if (isFailed(result)) dispatch({ type: CartTypes.GET_CART_FAILED });
    if (showsError) showError(result);
    return result;
  });

/** Retries to fetch the cart in the background, until any response has contained it. */
const refetchLater = (): AppThunk<Promise<void>> => (dispatch, getState) => {
  const { cart } = getState().CartReducer;
  const refetch: AppThunk<Promise<boolean>> = async (dispatch) =>
    getState().CartReducer.cart !== cart || !isFailed(await dispatch(apiGetCart({ inBackground: true })));
  return dispatch(retryLater('cart', refetch));
};

/**
 * Fetches the cart after a request that may have changed it. Returns `undefined` if that fails, and retries in the
 * background. Pass `inBackground: false` if the customer waits for the cart.
 */
export const refetchCart =
  ({ inBackground = true } = {}): AppThunk<Promise<Cart | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(apiGetCart({ inBackground }));
    if (isFailed(result)) void dispatch(refetchLater());
    return result.is === 'done' ? result.data : undefined;
  };

/**
 * Refetches the cart after the customer has changed its price outside of it, for example with a new coupon. They have
 * agreed to the new price.
 */
export const refetchCartAfterOwnChange = (): AppThunk<Promise<void>> => async (dispatch) => {
  const cart = await dispatch(refetchCart());
  if (cart) dispatch(agreeToCart(cart));
};

/**
 * The cart counts as current for this time, in milliseconds. Each change returns the cart, so customers who add several
 * products in a row don't wait for a refetch each time.
 */
const MAX_CART_AGE = 10_000;

/**
 * Refetches the cart before a change if it isn't current: another device may have changed it. Returns false and shows an
 * error if that fails.
 */
export const ensureFreshCart = () =>
  runInCartQueue(false, async (dispatch, getState) => {
    const { cart, fetchedAt } = getState().CartReducer;
    if (cart && Math.abs(Date.now() - fetchedAt) < MAX_CART_AGE) return true;
    const result = await dispatch(apiGetCart({ showsError: true }));
    if (isFailed(result)) {
      dispatch(cartChangeFailed(''));
      void dispatch(refetchLater());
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
      await dispatch(refetchCart({ inBackground: false }));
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
    if (!cart) return dispatch(refetchCart({ inBackground: false }));
    dispatch(setCartInfo(cart));
    dispatch(updatePageQuantity());
    return cart;
  };

/**
 * Stores the cart after a successful change, and remembers that the customer has agreed to it. Pass the cart if it was
 * fetched because the response got lost.
 */
const agreeToChange =
  (response: unknown, fetched?: Cart): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const cart = response ? await dispatch(storeOrFetchCart(response)) : fetched;
    if (cart) dispatch(agreeToCart(cart));
  };

/**
 * Sends a change that affects the cart or its price. The response usually contains the cart, even if the change is
 * refused. Otherwise the cart is fetched.
 */
export const changeCart = <Data>(change: Mutation<Data>, { types, ...options }: CartChangeOptions) =>
  runInCartQueue<MutationResult<Data>>({ is: 'stale' }, async (dispatch, getState) => {
    const { handledCodes = [], showsError = true } = options;
    const before = getState().CartReducer.cart;
    let cart: Cart | undefined;
    const wasApplied = (failed: Failed) => async () => {
      cart = await dispatch(storeOrFetchCart(failed.is === 'refused' ? failed.body : undefined));
      if ('wasApplied' in options) return dispatch(options.wasApplied());
      if (!cart) return failed.is === 'refused' ? false : undefined;
      return options.wasAppliedIn(cart, before) && !(before && options.wasAppliedIn(before, before));
    };
    const result = await dispatch(mutate(change, { topic, ...options, wasApplied }));
    const isHandled = result.is === 'refused' && handledCodes.includes(result.code);
    if (isHandled) await dispatch(storeOrFetchCart(result.body));
    if (result.is === 'done') await dispatch(agreeToChange(result.data, cart));
    if (types) dispatch({ type: types[result.is === 'done' ? 0 : 1] });
    if (isFailed(result)) {
      const isMessageShown = result.is === 'refused' && showsError && !isHandled;
      dispatch(cartChangeFailed(isMessageShown ? result.message : ''));
    }
    return result;
  });
