import { type QueryOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { getOrderTotal } from '@/checkout/result/result.rules';
import { timeCancel } from '@/checkout/scheduleReservation/reservation.timer';
import { getCustomerOrdersList } from '@/orders/orders.endpoints';
import { apiGetCustomerOrdersList, chooseOrder } from '@/orders/orders/orders.actions';
import { type Order, setOrdersState } from '@/orders/orders/orders.state';
import { askForReview } from '@/platform/review';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { clearDataCardsCheckout, setCheckoutState } from './checkout.state';
import {
  type CheckoutPage,
  type SentOrder,
  addMadeOrder,
  canBeFound,
  getAwaitedOrder,
  getMadeOrderNumbers,
  getOpenTotal,
  getOwnOrders,
  hasMissedBankPage,
  isOnlyAtBank,
  isStillExpected,
  matchSentOrders,
} from './order.rules';
import { isCheckoutOpen } from './isCheckoutOpen';

const setSentOrders = (value: readonly SentOrder[]) => setCheckoutState({ prop: 'sentOrders', value });

export const removeOrder =
  (order: SentOrder): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setSentOrders(getState().CheckoutReducer.sentOrders.filter(({ sentAt }) => sentAt !== order.sentAt)));

/** Adds an order to the list, or replaces it there. */
export const saveOrder =
  (order: SentOrder): AppThunk =>
  (dispatch, getState) => {
    dispatch(removeOrder(order));
    dispatch(setSentOrders([...getState().CheckoutReducer.sentOrders, order]));
  };

export const setCheckoutPage = (value: CheckoutPage) => setCheckoutState({ prop: 'page', value });

/** Shows a page of the checkout. Opens the checkout if the customer is in another scene. */
export const openCheckoutPage =
  (page: CheckoutPage): AppThunk =>
  (dispatch) => {
    dispatch(setCheckoutPage(page));
    if (!isCheckoutOpen()) RouteManager.route(RouteManager.checkout);
  };

// Results

/**
 * Removes a made order from the list, because the customer has seen its result. Logs the purchase for analytics. If the
 * configuration enables it, also lets the phone ask for a review.
 */
export const markOrderSeen =
  (order: SentOrder): AppThunk =>
  (dispatch, getState, { save }) => {
    const { AppReducer, CheckoutReducer, UserReducer } = getState();
    if (!CheckoutReducer.sentOrders.some(({ sentAt }) => sentAt === order.sentAt)) return;
    dispatch(removeOrder(order));
    // Save at once: the next start of the app shows the results that are still in the list.
    void save();
    const total = getOrderTotal(getState(), order) ?? order.total;
    AnalyticsManager.AnalyticsEventEcommercePurchase(String(order.id), total, UserReducer.storeCode);
    if (order.isExtra) return;
    void askForReview({ android: Boolean(AppReducer.appAndroidRating), ios: Boolean(AppReducer.appIosRating) });
  };

const showMadeOrder =
  (order: SentOrder): AppThunk =>
  (dispatch) => {
    if (!order.isExtra) return dispatch(openCheckoutPage({ is: 'result', order }));
    const { number, total } = order;
    const message = strings('checkout.earlierOrderPaid', { order: String(number), total });
    AlertManager.singleAlertOneButton('', message, () => dispatch(markOrderSeen(order)));
  };

/**
 * Shows the result in a dialog if the customer has left its page at once: the page may have appeared just when they
 * pressed Back, or opened another scene.
 */
export const showResultIfUnseen =
  (order: SentOrder): AppThunk =>
  (dispatch, getState) => {
    if (!getOwnOrders(getState()).some(({ sentAt }) => sentAt === order.sentAt)) return;
    const { page } = getState().CheckoutReducer;
    const isOnPage = page.is === 'result' && page.order.sentAt === order.sentAt;
    // The page is only behind a light box.
    if (isOnPage && isCheckoutOpen()) return;
    const number = order.number && strings('orders.orderNumber', { order: String(order.number) });
    AlertManager.singleAlertOneButton(
      strings('checkout.paymentSuccess'),
      String(number),
      () => void dispatch(markOrderSeen(order)),
    );
  };

/**
 * Shows that an order was made. Also clears the cart, the card and the reserved time slot, unless another order was
 * made since: they may already belong to the next one.
 */
const finishOrder =
  (order: SentOrder): AppThunk =>
  (dispatch, getState) => {
    const { page } = getState().CheckoutReducer;
    dispatch(showMadeOrder(order));
    if (order.isExtra) return;
    // The customer may already have selected a time slot for another order.
    const hasItsChoices = 'sentAt' in page && page.sentAt === order.sentAt;
    if (!hasItsChoices) dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
    dispatch(clearDataCart());
    dispatch(clearDataCardsCheckout());
    dispatch(timeCancel());
    dispatch(setOrdersState({ prop: 'incrementId', value: order.number }));
    void dispatch(apiGetCustomerOrdersList());
  };

/** Replaces the current customer's sent orders, and shows those that were made. Returns true if there are any. */
const updateOwnOrders =
  (orders: readonly SentOrder[]): AppThunk<boolean> =>
  (dispatch, getState) => {
    const own = getOwnOrders(getState());
    const others = getState().CheckoutReducer.sentOrders.filter((order) => !own.includes(order));
    dispatch(setSentOrders([...others, ...orders]));
    const isKnown = ({ sentAt }: SentOrder) => own.some((order) => order.sentAt === sentAt && order.is === 'made');
    const made = orders.filter((order) => order.is === 'made' && !isKnown(order));
    for (const order of made) dispatch(finishOrder(order));
    return made.length > 0;
  };

/** Handles that the backend or the bank's page has reported an order as made. */
export const completeOrder =
  (order: SentOrder): AppThunk =>
  (dispatch, getState) =>
    void dispatch(updateOwnOrders(addMadeOrder(getOwnOrders(getState()), order)));

// Checking the result

/** Shows that an order wasn't placed. Adds a warning if another payment may still go through. */
export const showNotPlaced =
  (total: string): AppThunk =>
  (_, getState) => {
    const openTotal = getOpenTotal(getState());
    const message = strings('checkout.orderNotPlaced', { total });
    const warning = openTotal && strings('checkout.paymentPending', { total: openTotal });
    AlertManager.singleAlert([message, warning].filter(Boolean).join('\n\n'));
  };

/** Removes an order that can't have been paid: see `hasMissedBankPage`. The customer can order again at once. */
export const reportMissedBankPage =
  (order: SentOrder): AppThunk =>
  (dispatch) => {
    dispatch(removeOrder(order));
    dispatch(showNotPlaced(order.total));
  };

/** Closes the question about the last order if there is nothing left to ask about. */
const closeQuestion =
  (isPaymentOver: boolean): AppThunk =>
  (dispatch, getState) => {
    if (getState().CheckoutReducer.page.is !== 'question' || getAwaitedOrder(getState())) return;
    dispatch(setCheckoutPage({ is: isPaymentOver ? 'refusal' : 'steps' }));
  };

/** Updates the sent orders with those that the backend lists. Removes those that won't be made any more. */
const applyListedOrders =
  (listed: readonly Order[]): AppThunk =>
  (dispatch, getState) => {
    const { checkoutStep, isLoading, page } = getState().CheckoutReducer;
    const matched = matchSentOrders(getOwnOrders(getState()), listed);
    const isAtBank = ({ sentAt }: SentOrder) => page.is === 'bank' && page.sentAt === sentAt;
    const kept = matched.filter((order) => isAtBank(order) || isStillExpected(order, listed));
    dispatch(setCheckoutState({ prop: 'existingOrders', value: getMadeOrderNumbers(listed) }));
    // The customer may have added products since the order was sent.
    if (dispatch(updateOwnOrders(kept))) void dispatch(apiGetCart());
    const over = matched.filter((order) => !kept.includes(order) && order.is === 'open');
    // The customer may have ordered twice without knowing: say so even if another order was made since.
    if (!over.every(canBeFound)) AlertManager.singleAlert(strings('checkout.orderUnclear'));
    const awaited = over.filter((order) => !order.isExtra && canBeFound(order));
    // Say nothing about an order that the customer has replaced with a later one, or is just replacing.
    const isOrdering = isLoading && checkoutStep === Step.THREE;
    const isReplaced = ({ sentAt }: SentOrder) => isOrdering || matched.some((other) => other.sentAt > sentAt);
    for (const order of awaited) if (!order.number && !isReplaced(order)) dispatch(showNotPlaced(order.total));
    dispatch(closeQuestion(awaited.some(({ number }) => number)));
  };

/**
 * Looks for the sent orders among the customer's orders, and shows those that were made. Returns false if the request
 * fails.
 */
export const checkSentOrders =
  (options?: Pick<QueryOptions, 'inBackground'>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerOrdersList(getState().UserReducer), { topic: 'order', ...options }),
    );
    const orders = result.is === 'done' ? result.data.orders : undefined;
    if (orders) dispatch(applyListedOrders(orders));
    return orders !== undefined;
  };

/** Queue for placing orders and for checking their results. */
export const runInOrderQueue = <Value>(action: AppThunk<Promise<Value>>) => runInQueue('order', action);

const FIRST_PAUSE = 2000;
const MAX_PAUSE = 60_000;

/**
 * Polls until the results of all sent orders are clear. Replaces the previous loop. Call it when there may be a result
 * soon, and pass a `delay` in milliseconds if the orders have just been checked.
 */
export const pollSentOrders =
  (delay = 0): AppThunk<Promise<void>> =>
  async (dispatch, getState, { topic }) => {
    const loops = topic('polling for orders');
    const number = ++loops.queryCount;
    const isSessionOver = watchSession(getState);
    const isOver = () =>
      number !== loops.queryCount || isSessionOver() || getOwnOrders(getState()).every(({ is }) => is === 'made');
    // If the customer orders again, the new order waits for this request. So it has a short timeout, unless the last one
    // has failed: the backend may be slow.
    const check = (inBackground: boolean) =>
      runInOrderQueue<boolean>(async (dispatch) => isOver() || dispatch(checkSentOrders({ inBackground })));
    let pause = delay;
    let hasFailed = false;
    while (!isOver()) {
      await wait(pause);
      const isQuiet = isOnlyAtBank(getState());
      const isChecked: boolean = isQuiet || (await dispatch(check(!hasFailed))) === true;
      // After an outage, the result may be there soon.
      const isRecovered = hasFailed && isChecked;
      pause = isQuiet || isRecovered ? FIRST_PAUSE : Math.min(Math.max(1.5 * pause, FIRST_PAUSE), MAX_PAUSE);
      hasFailed = !isChecked;
    }
  };

/** Shows the results that the customer hasn't seen yet, and polls for the others. */
export const resumeSentOrders = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  for (const order of getOwnOrders(getState())) if (order.is === 'made') dispatch(showMadeOrder(order));
  // Wait for the queue: an order in it is still being sent.
  await dispatch(
    runInOrderQueue(async (dispatch) => {
      for (const order of getOwnOrders(getState()).filter(hasMissedBankPage)) dispatch(reportMissedBankPage(order));
    }),
  );
  await dispatch(pollSentOrders());
};

// The bank's page

/**
 * Shows the result of the bank's page. Checks a refusal first: after a network error, the phone may send the payment
 * twice, and the bank refuses the duplicate.
 */
export const handleBankResult =
  (isPaid: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { page } = getState().CheckoutReducer;
    if (page.is !== 'bank') return;
    const isChecked = isPaid || (await dispatch(runInOrderQueue(checkSentOrders())));
    const order = getOwnOrders(getState()).find(({ sentAt }) => sentAt === page.sentAt);
    if (!order || getState().CheckoutReducer.page !== page) return;
    if (isPaid) return dispatch(completeOrder(order));
    const is = isChecked && canBeFound(order) ? 'refused' : 'open';
    dispatch(saveOrder({ ...order, is, waitingSince: Date.now(), misses: 0 }));
    dispatch(setCheckoutPage({ is: 'refusal' }));
    void dispatch(pollSentOrders(FIRST_PAUSE));
  };

/** Leaves the bank's page. Polls for the result, because the customer may have paid. */
export const leaveBankPage = (): AppThunk => (dispatch, getState) => {
  const { page } = getState().CheckoutReducer;
  if (page.is !== 'bank') return;
  const order = getOwnOrders(getState()).find(({ sentAt }) => sentAt === page.sentAt);
  if (order) dispatch(saveOrder({ ...order, waitingSince: Date.now(), misses: 0 }));
  dispatch(setCheckoutPage({ is: 'steps' }));
  void dispatch(pollSentOrders());
};

// Leaving the checkout

/**
 * Clears the typed card and password when the checkout closes. The app still polls for the result of a pending order.
 */
export const cleanUpCheckout = (): AppThunk => (dispatch) => {
  dispatch(clearDataCardsCheckout());
  dispatch(setCheckoutState({ prop: 'password', value: '' }));
  // The checkout exists only once. If another one is open, it has replaced this one, and may show the bank's page.
  if (!isCheckoutOpen()) dispatch(leaveBankPage());
};

/** Closes all scenes and opens the order, or the list of orders if its number is unknown. */
export const openOrderDetails =
  (number: SentOrder['number']): AppThunk =>
  (dispatch) => {
    dispatch(chooseOrder({ increment_id: number }));
    openHome();
    RouteManager.route(number ? RouteManager.ordersDetail : RouteManager.orders);
  };
