import { callApi } from '@/api/callApi';
import { getCart } from '@/api/catalog.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { inTurn } from '@/catalog/cart/cart.queue';
import { type Cart, clearDataCart, setCartInfo } from '@/catalog/cart/cart.state';
import { timeCancel } from '@/checkout/scheduleReservation/reservation.timer';
import { apiGetCustomerOrdersList } from '@/orders/orders/orders.actions';
import { setOrdersState } from '@/orders/orders/orders.state';
import { Step } from './checkout.rules';
import { clearDataCardsCheckout, postCartOrderSuccess, setCheckoutState, setCheckoutStep } from './checkout.state';

/** The purchase is over: its goods, its card and its hour are forgotten. */
const endPurchase = (): AppThunk => (dispatch) => {
  dispatch(clearDataCart());
  dispatch(clearDataCardsCheckout());
  dispatch(timeCancel());
};

/** Shows that the order was made, and brings the customer's orders up to date. */
export const endOrder =
  (incrementId = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart } = getState().CartReducer;
    const setNumber = () => dispatch(setOrdersState({ prop: 'incrementId', value: incrementId }));
    dispatch(setCheckoutStep(Step.FOUR));
    setNumber();
    await dispatch(apiGetCustomerOrdersList(getState().UserReducer));
    setNumber();
    // Whoever has shopped on meanwhile has another cart.
    if (getState().CartReducer.cart === cart) dispatch(endPurchase());
  };

const readCart =
  (onCart: (cart: Cart) => void): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      inTurn(
        callApi((onError, onSuccess) => getCart(getState().UserReducer, onError, onSuccess), {
          onSuccess: onCart,
          onError: () => {},
        }),
      ),
    );

/** The order that the cart became, if its answer didn't tell: the newest one, at its price. */
const findNumber = (): AppThunk<Promise<string | undefined>> => async (dispatch, getState) => {
  const { orderIncrementId, orderTotal } = getState().CheckoutReducer;
  if (orderIncrementId) return orderIncrementId;
  await dispatch(apiGetCustomerOrdersList(getState().UserReducer));
  const [newest] = getState().OrdersReducer.orders;
  return newest?.grand_total === orderTotal ? newest.increment_id : undefined;
};

/**
 * Looks what became of an order that got no answer, or whose payment wasn't seen to end: one that was made has emptied
 * the cart, and is shown. Another one may only go out after one that was not made.
 */
export const findOrder = (): AppThunk<Promise<'made' | 'notMade' | 'unknown'>> => async (dispatch, getState) => {
  let cart: Cart | undefined;
  if (!(await dispatch(readCart((read) => (cart = read)))) || !cart) return 'unknown';
  if (cart.items?.length) {
    dispatch(setCartInfo(cart));
    dispatch(setCheckoutState({ prop: 'isOrderOpen', value: false }));
    return 'notMade';
  }
  const incrementId = await dispatch(findNumber());
  if (incrementId === undefined) {
    dispatch(endPurchase());
    RouteManager.route(RouteManager.drawer, { type: 'reset' });
    return 'made';
  }
  const { orderId } = getState().CheckoutReducer;
  dispatch(postCartOrderSuccess({ order_id: orderId, order_increment_id: incrementId }));
  dispatch(setCheckoutState({ prop: 'paymentRedirect', value: false }));
  await dispatch(endOrder(incrementId));
  return 'made';
};

// The bank's page

/** The bank's page has come to its end. */
export const endBankPage =
  (isPaid: boolean): AppThunk =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'paymentWhitTPV', value: isPaid }));
    if (isPaid) dispatch(endPurchase());
    dispatch(setCheckoutStep(Step.FOUR));
  };

/** Goes back to the summary: from the bank's page, or after a payment that failed. */
export const retryOrder = (): AppThunk => (dispatch) => {
  dispatch(setCheckoutStep(Step.THREE));
  dispatch(setCheckoutState({ prop: 'paymentRedirect', value: false }));
};

/** Opens the new order, above the app's first scene. */
export const seeOrder =
  (incrementId: string): AppThunk =>
  (dispatch) => {
    dispatch(setOrdersState({ prop: 'order', value: { increment_id: incrementId } }));
    dispatch(setOrdersState({ prop: 'incrementId', value: incrementId }));
    RouteManager.route(RouteManager.drawer, { type: 'reset' });
    RouteManager.route(RouteManager.ordersDetail);
  };
