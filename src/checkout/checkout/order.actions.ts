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
  type OpenOrder,
  type OrderProgress,
  canBeReplaced,
  canBeFound,
  findSent,
  isOrderPending,
  isUnseen,
  toUnknownOrder,
  mayBePaid,
  numbersOf,
} from './order.rules';

export const setOrder = (value: OrderProgress) => setCheckoutState({ prop: 'order', value });

/** Shows how far the order is. The customer may have closed the checkout meanwhile. */
export const showOrder =
  (order: OrderProgress): AppThunk =>
  (dispatch) => {
    dispatch(setOrder(order));
    if (RouteManager.sceneBeneath() !== RouteManager.checkout) RouteManager.route(RouteManager.checkout);
  };

/** The order was made, and the purchase is over, with its goods, its card and its hour. */
export const completeOrder =
  (order: MadeOrder): AppThunk =>
  (dispatch) => {
    dispatch(showOrder(order));
    dispatch(clearDataCart());
    dispatch(clearDataCardsCheckout());
    dispatch(timeCancel());
    dispatch(setOrdersState({ prop: 'incrementId', value: order.number }));
    void dispatch(apiGetCustomerOrdersList());
  };

// What became of an order

const setEarlierOrders = (value: readonly OpenOrder[]) => setCheckoutState({ prop: 'earlierOrders', value });

/** Puts another order in the place of the current one, which may still be paid at the bank. */
export const replaceOrder =
  (next: OpenOrder): AppThunk =>
  (dispatch, getState) => {
    const { order, earlierOrders } = getState().CheckoutReducer;
    dispatch(setOrder(next));
    if (!isOrderPending(order) || !order.number) return;
    dispatch(setEarlierOrders([...earlierOrders, order]));
    void dispatch(followEarlierOrders());
  };

/** Shows which earlier orders have been paid since, and forgets those that can't be paid any more. */
const checkEarlierOrders =
  (orders: readonly Order[]): AppThunk =>
  (dispatch, getState) => {
    const { earlierOrders } = getState().CheckoutReducer;
    const paid = earlierOrders.filter((earlier) => findSent(earlier, orders));
    const open = earlierOrders.filter((earlier) => !paid.includes(earlier) && mayBePaid(earlier, orders));
    if (open.length < earlierOrders.length) dispatch(setEarlierOrders(open));
    for (const earlier of paid) {
      const { number, total } = earlier;
      // Its result also takes the place of a bank's page on which the customer would pay again.
      if (canBeReplaced(getState().CheckoutReducer.order, orders)) dispatch(replaceOrder(earlier));
      else AlertManager.singleAlert(strings('checkout.earlierOrderPaid', { order: String(number), total }));
    }
  };

const readOrders =
  (asking?: Pick<QueryOptions, 'inBackground'>): AppThunk<Promise<readonly Order[] | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerOrdersList(getState().UserReducer), { topic: 'order', ...asking }),
    );
    return result.is === 'done' ? result.data.orders : undefined;
  };

/** Notes which orders the customer has: the next one is the one that isn't among them. */
export const rememberExistingOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const orders = await dispatch(readOrders({ inBackground: true }));
  const { order } = getState().CheckoutReducer;
  if (orders && order.is === 'notBegun') dispatch(setOrder({ is: 'notBegun', before: numbersOf(orders) }));
};

type OrderResult = 'made' | 'notMade' | 'atBank';

/**
 * Checks whether the order was made, and shows it then. Only the customer's orders prove it: a cart is emptied in many
 * ways. Returns `undefined` if they can't tell.
 */
export const checkOrderPlaced =
  (asking?: Pick<QueryOptions, 'inBackground'>): AppThunk<Promise<OrderResult | undefined>> =>
  async (dispatch, getState) => {
    const orders = await dispatch(readOrders(asking));
    if (orders) dispatch(checkEarlierOrders(orders));
    const { order } = getState().CheckoutReducer;
    if (!isOrderPending(order)) return order.is === 'made' ? 'made' : 'notMade';
    if (!orders || !canBeFound(order)) return undefined;
    const made = findSent(order, orders);
    if (!made) return mayBePaid(order, orders) ? 'atBank' : 'notMade';
    // The customer may have chosen another hour since, for the next try.
    if (order.is === 'unknown') dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
    const { order_id: id = '', increment_id: number = '', grand_total: total = order.total } = made;
    dispatch(completeOrder({ is: 'made', id, number, total }));
    // Whoever has shopped on meanwhile has another cart.
    void dispatch(apiGetCart());
    return 'made';
  };

/** Whatever sends an order or looks for it waits for what does so already. */
export const runInOrderQueue = <Value>(action: AppThunk<Promise<Value>>) => runInQueue('order', action);

/** So long a backend may be making an order of which it has said nothing. In milliseconds. */
const MAKING = 120_000;

const LONGEST_PAUSE = 60_000;
const longer = (pause: number) => Math.min(1.5 * pause, LONGEST_PAUSE);

/** Polls until an order is made, or can't be made any more. Returns true in the second case. */
const waitForEnd =
  (order: OrderProgress): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const begun = Date.now();
    const isOver = () => getState().CheckoutReducer.order !== order;
    for (let pause = 2000; !isOver(); pause = longer(pause)) {
      // The next order waits for this request, too. Only the later ones give a slow backend all its time.
      const result = await dispatch(runInOrderQueue(checkOrderPlaced({ inBackground: pause < LONGEST_PAUSE })));
      if (result === 'notMade' && Date.now() - begun >= MAKING) return !isOver();
      await wait(pause);
    }
    return false;
  };

/** Polls until the result of each earlier order is clear. */
const followEarlierOrders = () =>
  runInQueue('earlier orders followed', async (dispatch, getState) => {
    for (let pause = 2000; getState().CheckoutReducer.earlierOrders.length > 0; pause = longer(pause)) {
      await wait(pause);
      await dispatch(runInOrderQueue(checkOrderPlaced({ inBackground: true })));
    }
  });

const follow: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (isUnseen(order)) return dispatch(showOrder(order));
  if (!isOrderPending(order)) return;
  if (canBeFound(order) && !(await dispatch(waitForEnd(order)))) {
    // Another checkout has begun meanwhile, and left it open.
    return getState().CheckoutReducer.order.is === 'unknown' ? dispatch(follow) : undefined;
  }
  dispatch(setOrder({ is: 'notBegun' }));
  if (!canBeFound(order)) AlertManager.singleAlert(strings('checkout.orderUnclear'));
  else if (order.is !== 'unknown') AlertManager.singleAlert(strings('checkout.orderNotMade'));
};

/**
 * Finds out what became of an order that was on its way when the app ended, or that got no answer. The customer hears that
 * it came to nothing, unless they have heard already that it may. Where nothing can be found out, they look themselves.
 */
export const resolvePendingOrder = (): AppThunk<Promise<void>> => async (dispatch) => {
  void dispatch(followEarlierOrders());
  await dispatch(runInQueue('order followed', follow));
};

// The bank's page

/**
 * The bank's page has come to its end. What it has refused is over; but where the line breaks, it gets the payment twice,
 * and refuses the second one.
 */
export const endBankPage =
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

/** Goes back from the bank's page to the summary. Who had paid there already sees that the order was made. */
export const leaveBankPage = (): AppThunk => (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (order.is !== 'atBank') return;
  dispatch(setOrder(toUnknownOrder(order)));
  void dispatch(resolvePendingOrder());
};

// Leaving

/** Goes back to the summary after a payment that was refused. */
export const retryOrder = () => setOrder({ is: 'notBegun' });

/** The customer has closed the checkout: what they typed is forgotten. An order that went out still comes to its result. */
export const closeCheckout = (): AppThunk => (dispatch) => {
  dispatch(clearDataCardsCheckout());
  dispatch(setCheckoutState({ prop: 'password', value: '' }));
  dispatch(leaveBankPage());
};

/** Opens the new order, or all of them where its number isn't known, above the app's first scene. */
export const seeOrder =
  (number: MadeOrder['number']): AppThunk =>
  (dispatch) => {
    dispatch(chooseOrder({ increment_id: number }));
    RouteManager.route(RouteManager.drawer, { type: 'reset' });
    RouteManager.route(number ? RouteManager.ordersDetail : RouteManager.orders);
  };
