import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { getCustomerOrdersList } from '@/api/orders.endpoints';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { timeCancel } from '@/checkout/scheduleReservation/reservation.timer';
import { apiGetCustomerOrdersList, chooseOrder } from '@/orders/orders/orders.actions';
import { type Order, setOrdersState } from '@/orders/orders/orders.state';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { clearDataCardsCheckout, setCheckoutState } from './checkout.state';
import {
  type MadeOrder,
  type PendingOrder,
  type OrderProgress,
  canBeReplaced,
  canBeFound,
  findSentOrder,
  isOrderPending,
  isMadeButUnseen,
  toUnknownOrder,
  mayBePaid,
  getMadeOrderNumbers,
} from './order.rules';

export const setOrder = (value: OrderProgress) => setCheckoutState({ prop: 'order', value });

/** Shows the order's progress. Opens the checkout if the customer is in another scene. */
export const showOrderProgress =
  (order: OrderProgress): AppThunk =>
  (dispatch) => {
    dispatch(setOrder(order));
    if (RouteManager.sceneBehindLightBox() !== RouteManager.checkout) RouteManager.route(RouteManager.checkout);
  };

/** Shows that the order was made. Clears the cart, the card and the reserved time slot. */
export const completeOrder =
  (order: MadeOrder): AppThunk =>
  (dispatch) => {
    dispatch(showOrderProgress(order));
    dispatch(clearDataCart());
    dispatch(clearDataCardsCheckout());
    dispatch(timeCancel());
    dispatch(setOrdersState({ prop: 'incrementId', value: order.number }));
    void dispatch(apiGetCustomerOrdersList());
  };

// Earlier orders

const setEarlierOrders = (value: readonly PendingOrder[]) => setCheckoutState({ prop: 'earlierOrders', value });

/** Makes `next` the current order. The previous one moves to `earlierOrders` if it is pending and has a number. */
export const replaceCurrentOrder =
  (next: PendingOrder): AppThunk =>
  (dispatch, getState) => {
    const { order, earlierOrders } = getState().CheckoutReducer;
    dispatch(setOrder(next));
    if (!isOrderPending(order) || !order.number) return;
    dispatch(setEarlierOrders([...earlierOrders, order]));
    void dispatch(pollEarlierOrders());
  };

/** Removes paid orders from `earlierOrders` and shows them. Also removes those that can't be paid any more. */
const resolveEarlierOrders =
  (orders: readonly Order[]): AppThunk =>
  (dispatch, getState) => {
    const { earlierOrders } = getState().CheckoutReducer;
    const paid = earlierOrders.filter((earlier) => findSentOrder(earlier, orders));
    const pending = earlierOrders.filter((earlier) => !paid.includes(earlier) && mayBePaid(earlier, orders));
    if (pending.length < earlierOrders.length) dispatch(setEarlierOrders(pending));
    for (const earlier of paid) {
      const { number, total } = earlier;
      // Make the paid order the current one: `checkOrderPlaced`, which calls this function, then shows its result. This
      // also closes the bank's page of a newer order, so that the customer doesn't pay twice.
      if (canBeReplaced(getState().CheckoutReducer.order, orders)) dispatch(replaceCurrentOrder(earlier));
      else AlertManager.singleAlert(strings('checkout.earlierOrderPaid', { order: String(number), total }));
    }
  };

// Result of an order

const fetchOrders =
  (options?: Pick<QueryOptions, 'inBackground'>): AppThunk<Promise<readonly Order[] | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerOrdersList(getState().UserReducer), { topic: 'order', ...options }),
    );
    return result.is === 'done' ? result.data.orders : undefined;
  };

/**
 * Stores the numbers of the orders that the customer has already made, so that the app can recognise the next order as
 * new.
 */
export const rememberExistingOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const orders = await dispatch(fetchOrders({ inBackground: true }));
  const { order } = getState().CheckoutReducer;
  if (orders && order.is === 'notBegun') dispatch(setOrder({ is: 'notBegun', before: getMadeOrderNumbers(orders) }));
};

/** `atBank`: not paid yet, but the bank may still be processing the payment. */
type OrderResult = 'made' | 'notMade' | 'atBank';

/**
 * Looks for pending orders among the customer's orders, and shows those that were made. Returns the current order's
 * result, or `undefined` if that is unclear.
 */
export const checkOrderPlaced =
  (options?: Pick<QueryOptions, 'inBackground'>): AppThunk<Promise<OrderResult | undefined>> =>
  async (dispatch, getState) => {
    const orders = await dispatch(fetchOrders(options));
    if (orders) dispatch(resolveEarlierOrders(orders));
    const { order } = getState().CheckoutReducer;
    if (!isOrderPending(order)) return order.is === 'made' ? 'made' : 'notMade';
    if (!orders || !canBeFound(order)) return undefined;
    const made = findSentOrder(order, orders);
    if (!made) return mayBePaid(order, orders) ? 'atBank' : 'notMade';
    // The customer may already have selected a time slot for a second try. Deselect it.
    if (order.is === 'unknown') dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
    const { order_id: id = '', increment_id: number = '', grand_total: total = order.total } = made;
    dispatch(completeOrder({ is: 'made', id, number, total }));
    // The customer may have added products since the order was sent.
    void dispatch(apiGetCart());
    return 'made';
  };

/** Queue for placing orders and for checking their results. */
export const runInOrderQueue = <Value>(action: AppThunk<Promise<Value>>) => runInQueue('order', action);

// Polling

/** After this time, an order that is still missing counts as not made. In milliseconds. */
const MAX_CREATION_TIME = 120_000;

const FIRST_PAUSE = 2000;
const MAX_PAUSE = 60_000;
const getNextPause = (pause: number) => Math.min(1.5 * pause, MAX_PAUSE);

/**
 * Polls until the order's result is clear. Returns true if the order wasn't made, or false if `order` in the state has
 * changed.
 */
const pollWhetherNotMade =
  (order: PendingOrder): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const startedAt = Date.now();
    const hasChanged = () => getState().CheckoutReducer.order !== order;
    for (let pause = FIRST_PAUSE; !hasChanged(); pause = getNextPause(pause)) {
      // If the customer orders again, the new order waits for this request. So the first requests have a short timeout,
      // and only later ones wait for a slow backend.
      const result = await dispatch(runInOrderQueue(checkOrderPlaced({ inBackground: pause < MAX_PAUSE })));
      if (result === 'notMade' && Date.now() - startedAt >= MAX_CREATION_TIME) return !hasChanged();
      await wait(pause);
    }
    return false;
  };

/** Polls until the result of each earlier order is clear. */
const pollEarlierOrders = () =>
  runInQueue('earlier orders', async (dispatch, getState) => {
    for (let pause = FIRST_PAUSE; getState().CheckoutReducer.earlierOrders.length > 0; pause = getNextPause(pause)) {
      await wait(pause);
      await dispatch(runInOrderQueue(checkOrderPlaced({ inBackground: true })));
    }
  });

const pollPendingOrder: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (isMadeButUnseen(order)) return dispatch(showOrderProgress(order));
  if (!isOrderPending(order)) return;
  if (canBeFound(order) && !(await dispatch(pollWhetherNotMade(order)))) {
    // Opening the checkout again replaces the pending order with an `unknown` one. Poll for that one then.
    return getState().CheckoutReducer.order.is === 'unknown' ? dispatch(pollPendingOrder) : undefined;
  }
  dispatch(setOrder({ is: 'notBegun' }));
  if (!canBeFound(order)) AlertManager.singleAlert(strings('checkout.orderUnclear'));
  // Show no message if the order was `unknown`: the customer usually knows already that it may have failed.
  else if (order.is !== 'unknown') AlertManager.singleAlert(strings('checkout.orderNotMade'));
};

/**
 * Polls for the results of pending orders, and usually shows them. Needed after a restart, a lost response, or if the
 * customer has left the bank's page.
 */
export const resolvePendingOrder = (): AppThunk<Promise<void>> => async (dispatch) => {
  void dispatch(pollEarlierOrders());
  await dispatch(runInQueue('pending order', pollPendingOrder));
};

// The bank's page

/**
 * Shows the result of the bank's page. Checks a refusal first: after a network error, the phone may send the payment
 * twice, and the bank refuses the duplicate.
 */
export const handleBankResult =
  (isPaid: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { order } = getState().CheckoutReducer;
    if (order.is !== 'atBank') return;
    const { id, number, total } = order;
    if (isPaid) return dispatch(completeOrder({ is: 'made', id, number, total }));
    const result = await dispatch(runInOrderQueue(checkOrderPlaced({ inBackground: true })));
    if (getState().CheckoutReducer.order !== order) return;
    if (result) return void dispatch(setOrder({ is: 'refused' }));
    dispatch(leaveBankPage());
    if (canBeFound(order)) AlertManager.singleAlert(strings('checkout.orderUnknown'));
  };

/** Leaves the bank's page. Polls for the result, because the customer may have paid. */
export const leaveBankPage = (): AppThunk => (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (order.is !== 'atBank') return;
  dispatch(setOrder(toUnknownOrder(order)));
  void dispatch(resolvePendingOrder());
};

// Leaving the checkout

/** Returns to the summary after a refused payment. */
export const returnToSummary = () => setOrder({ is: 'notBegun' });

/**
 * Clears the typed card and password when the checkout closes. The app still polls for the result of a pending order.
 */
export const cleanUpCheckout = (): AppThunk => (dispatch) => {
  dispatch(clearDataCardsCheckout());
  dispatch(setCheckoutState({ prop: 'password', value: '' }));
  dispatch(leaveBankPage());
};

/** Closes all scenes and opens the order, or the list of orders if its number is unknown. */
export const openOrderDetails =
  (number: MadeOrder['number']): AppThunk =>
  (dispatch) => {
    dispatch(chooseOrder({ increment_id: number }));
    RouteManager.route(RouteManager.drawer, { type: 'reset' });
    RouteManager.route(number ? RouteManager.ordersDetail : RouteManager.orders);
  };
