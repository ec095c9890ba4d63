import { type Asking, ask } from '@/api/ask';
import { getCustomerOrdersList } from '@/api/orders.endpoints';
import { inTurn } from '@/api/turns';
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
import { type MadeOrder, type OrderCourse, canBeFound, findSent, isUnderWay, leftOpen, numbersOf } from './order.rules';

export const setOrder = (value: OrderCourse) => setCheckoutState({ prop: 'order', value });

/** Shows how far the order is. The customer may have closed the checkout meanwhile. */
export const showOrder =
  (order: OrderCourse): AppThunk =>
  (dispatch) => {
    dispatch(setOrder(order));
    if (RouteManager.sceneBeneath() !== RouteManager.checkout) RouteManager.route(RouteManager.checkout);
  };

/** The order was made, and the purchase is over, with its goods, its card and its hour. */
export const endOrder =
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

const readOrders =
  (asking?: Pick<Asking, 'byItself'>): AppThunk<Promise<readonly Order[] | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(ask(getCustomerOrdersList(getState().UserReducer), { topic: 'order', ...asking }));
    return result.is === 'done' ? result.answer.orders : undefined;
  };

/** Notes which orders the customer has: the next one is the one that isn't among them. */
export const noteOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const orders = await dispatch(readOrders({ byItself: true }));
  const { order } = getState().CheckoutReducer;
  if (orders && order.is === 'notBegun') dispatch(setOrder({ is: 'notBegun', before: numbersOf(orders) }));
};

/**
 * Looks whether the order that went out was made, and shows it then. Nothing else proves it: a cart is emptied in many
 * ways. Resolves to nothing when it can't be known now.
 */
export const findOrder =
  (asking?: Pick<Asking, 'byItself'>): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const orders = await dispatch(readOrders(asking));
    const { order } = getState().CheckoutReducer;
    if (!isUnderWay(order)) return order.is === 'made';
    if (!orders || !canBeFound(order)) return undefined;
    const made = findSent(order, orders);
    if (!made) return false;
    // The customer may have chosen another hour since, for the next try.
    if (order.is === 'unknown') dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
    const { order_id: id = '', increment_id: number = '', grand_total: total = order.total } = made;
    dispatch(endOrder({ is: 'made', id, number, total }));
    // Whoever has shopped on meanwhile has another cart.
    void dispatch(apiGetCart());
    return true;
  };

/** Whatever sends an order or looks for it waits for what does so already. */
export const inOrderTurn = <Value>(action: AppThunk<Promise<Value>>) => inTurn('order', action);

/** So long a backend may be making an order of which it has said nothing. In milliseconds. */
const MAKING = 120_000;

/** Asks again and again, until an order is made or won't be any more. Resolves to whether it came to nothing. */
const waitForEnd =
  (order: OrderCourse): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const begun = Date.now();
    const isOver = () => getState().CheckoutReducer.order !== order;
    for (let pause = 2000; !isOver(); pause = Math.min(2 * pause, MAKING / 2)) {
      // Who orders again meanwhile waits for this look, too. Only the later ones give a slow backend all its time.
      const isMade = await dispatch(inOrderTurn(findOrder({ byItself: pause < MAKING / 2 })));
      if (isMade === false && Date.now() - begun >= MAKING) return !isOver();
      await wait(pause);
    }
    return false;
  };

const follow: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (order.is === 'made') return dispatch(showOrder(order));
  if (!isUnderWay(order)) return;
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
export const followOrder = () => inTurn('order followed', follow);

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
    if (isPaid) return dispatch(endOrder({ is: 'made', id, number, total }));
    const isMade = await dispatch(inOrderTurn(findOrder({ byItself: true })));
    if (getState().CheckoutReducer.order !== order) return;
    if (isMade === false) return void dispatch(setOrder({ is: 'refused' }));
    dispatch(leaveBankPage());
    if (canBeFound(order)) AlertManager.singleAlert(strings('checkout.orderUnknown'));
  };

/** Goes back from the bank's page to the summary. Who had paid there already sees that the order was made. */
export const leaveBankPage = (): AppThunk => (dispatch, getState) => {
  const { order } = getState().CheckoutReducer;
  if (order.is !== 'atBank') return;
  dispatch(setOrder(leftOpen(order)));
  void dispatch(followOrder());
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
