import { postCartOrder } from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import { type Failed, isFailed } from '@/api/result';
import { isExpiredDialogOpen, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { checkCard, getCardData, getCardEntryMode } from '@/checkout/payment/card.rules';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { getShownPrice, isStillPrice } from '@/checkout/summary/price.actions';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { type OrderAnswer, setCheckoutState, setCheckoutStep } from './checkout.state';
import {
  completeOrder,
  checkOrderPlaced,
  resolvePendingOrder,
  runInOrderQueue,
  rememberExistingOrders,
  replaceOrder,
  setOrder,
  showOrder,
} from './order.actions';
import { type OpenOrder, hasResult, isBeingMade, isOrderPending, toUnknownOrder, ordersBefore } from './order.rules';
import { runIfIdle, reportStepValidity } from './stepGuards.actions';

/** The device knows of the order before it goes out: the app may end at any moment. */
const beginOrder =
  (): AppThunk<Promise<void>> =>
  async (dispatch, getState, { save }) => {
    const { CartReducer, CheckoutReducer } = getState();
    const total = getCartTotal(CartReducer.cart);
    dispatch(replaceOrder({ is: 'sent', before: ordersBefore(CheckoutReducer), total, sentAt: Date.now() }));
    await save();
  };

/** The order as it was answered: made, or to be paid on the bank's page first. */
const takeAnswer =
  (
    { order_id: id = '', order_increment_id: number = '', ...answer }: OrderAnswer,
    { before, total, sentAt }: OpenOrder,
  ): AppThunk =>
  (dispatch) => {
    if (!answer.payment_redirect) return dispatch(completeOrder({ is: 'made', id, number, total }));
    dispatch(setCheckoutState({ prop: 'paymentRedirectUrl', value: answer.payment_redirect_url ?? '' }));
    dispatch(showOrder({ is: 'atBank', id, number, total, before, sentAt }));
  };

/**
 * What became of an order that the backend hasn't made, by its own words or for want of any: phones send by themselves
 * again what got no answer, and that is refused then.
 */
const doubt =
  (failed: Failed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const result = await dispatch(checkOrderPlaced({ inBackground: true }));
    const { order } = getState().CheckoutReducer;
    // An order that was found is shown already.
    if (!isOrderPending(order)) return;
    const isOver = failed.is === 'refused' && (result === 'notMade' || !order.before);
    if (isOver) dispatch(setOrder({ is: 'notBegun', before: order.before }));
    // Without a session, the customer reads nothing of it before the next login.
    else if (!isExpiredDialogOpen()) dispatch(setOrder(toUnknownOrder(order)));
    if (failed.is === 'refused') {
      showError(failed);
      // The hour may be held no longer: the summary then leads to another one.
      void dispatch(apiGetMyScheduleReservation());
    } else if (order.before && !isExpiredDialogOpen()) AlertManager.singleAlert(strings('checkout.orderUnknown'));
    if (!isOver) void dispatch(resolvePendingOrder());
  };

const sendOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const payment = getCardData(getState());
  await dispatch(beginOrder());
  const sending = mutate(postCartOrder(payment), { topic: 'cart', showsError: false, unverifiable: true });
  const result = await dispatch(runInCartQueue({ is: 'stale' }, sending));
  const { order } = getState().CheckoutReducer;
  if (!isOrderPending(order)) return;
  if (result.is === 'done' && result.data) dispatch(takeAnswer(result.data, order));
  if (isFailed(result)) await dispatch(doubt(result));
};

/** Lets the customer decide whether to order again while the result of the last order isn't clear. */
const confirmAnother = (isAtBank: boolean) =>
  new Promise<boolean>((resolve) => {
    const look = () => {
      if (!isAtBank) RouteManager.route(RouteManager.orders);
      resolve(false);
    };
    AlertManager.singleAlertTwoButtons(
      '',
      strings(isAtBank ? 'checkout.orderAtBank' : 'checkout.orderUnclear'),
      strings(isAtBank ? 'checkout.wait' : 'title.myOrders'),
      strings('checkout.orderAgain'),
      look,
      () => resolve(true),
    );
  });

/** Prevents duplicate orders: the next one waits until the result of those before is clear. */
const isFree = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { order, earlierOrders } = getState().CheckoutReducer;
  if (hasResult(order)) return false;
  if (!isOrderPending(order) && earlierOrders.length === 0) return true;
  let result = await dispatch(checkOrderPlaced());
  while (result === 'notMade' && isBeingMade(order)) {
    await wait(2000);
    result = await dispatch(checkOrderPlaced());
  }
  if (result === 'made' || result === 'notMade') return result === 'notMade';
  const isHere = RouteManager.sceneBeneath() === RouteManager.checkout && !isExpiredDialogOpen();
  // It may have been paid while the dialog was open.
  return isHere && (await confirmAnother(result === 'atBank')) && (await dispatch(checkOrderPlaced())) !== 'made';
};

/** And nothing at a price that the customer hasn't read. */
const orderOnce = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shown = getShownPrice(getState());
  if (!(await dispatch(isFree()))) return;
  const isKnown = ordersBefore(getState().CheckoutReducer) !== undefined;
  const [isPrice] = await Promise.all([dispatch(isStillPrice(shown)), isKnown || dispatch(rememberExistingOrders())]);
  if (isPrice) await dispatch(sendOrder());
};

/**
 * Orders what the summary shows. A discount may have made the purchase small enough to be paid in the app after all: the
 * customer chooses a card first.
 */
export const apiPostCartOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const wrong = checkCard(getState());
  const isCardMissing = getCardEntryMode(getState()) === 'app' && !getState().CheckoutReducer.isCardSent;
  if (dispatch(reportStepValidity(wrong || (isCardMissing ? strings('checkout.error.selectCard') : '')))) {
    await dispatch(runIfIdle(runInOrderQueue(orderOnce())));
  } else dispatch(setCheckoutStep(Step.TWO));
};
