import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { postCartOrder } from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import { type Failed, isFailed } from '@/api/result';
import { isExpiredDialogOpen, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { validateCard, getCardData, getCardEntryMode } from '@/checkout/payment/card.rules';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { getPriceSnapshot, checkPriceUnchanged } from '@/checkout/summary/price.actions';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { type OrderResponse, setCheckoutState, setCheckoutStep } from './checkout.state';
import {
  completeOrder,
  checkOrderPlaced,
  resolvePendingOrder,
  runInOrderQueue,
  rememberExistingOrders,
  replaceCurrentOrder,
  setOrder,
  showOrderProgress,
} from './order.actions';
import {
  type PendingOrder,
  hasResult,
  isBeingCreated,
  isOrderPending,
  toUnknownOrder,
  getExistingOrderNumbers,
} from './order.rules';
import { restorePendingOrders } from './pendingOrders.actions';
import { runIfIdle, reportStepValidity } from './stepGuards.actions';

/** Saves the order on the device before it is sent: the app may be closed at any moment. */
const saveOrderBeforeSending =
  (): AppThunk<Promise<void>> =>
  async (dispatch, getState, { save }) => {
    const { CartReducer, CheckoutReducer } = getState();
    const total = getCartTotal(CartReducer.cart);
    dispatch(
      replaceCurrentOrder({ is: 'sent', before: getExistingOrderNumbers(CheckoutReducer), total, sentAt: Date.now() }),
    );
    await save();
  };

/** Shows the order's result, or the bank's page if the payment continues there. */
const handleOrderResponse =
  (
    { order_id: id = '', order_increment_id: number = '', ...response }: OrderResponse,
    { before, total, sentAt }: PendingOrder,
  ): AppThunk =>
  (dispatch) => {
    if (!response.payment_redirect) return dispatch(completeOrder({ is: 'made', id, number, total }));
    dispatch(setCheckoutState({ prop: 'paymentRedirectUrl', value: response.payment_redirect_url ?? '' }));
    dispatch(showOrderProgress({ is: 'atBank', id, number, total, before, sentAt }));
  };

/**
 * Checks whether the order was made although the request failed. Not even a refusal is certain: phones retry a POST on
 * their own if the response got lost, and the backend refuses the duplicate.
 */
const handleFailedOrderRequest =
  (failed: Failed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const result = await dispatch(checkOrderPlaced({ inBackground: true }));
    const { order } = getState().CheckoutReducer;
    // If `checkOrderPlaced` has found the order, it has also shown the result.
    if (!isOrderPending(order)) return;
    const isNotMade = failed.is === 'refused' && (result === 'notMade' || !order.before);
    if (isNotMade) dispatch(setOrder({ is: 'notBegun', before: order.before }));
    // If the session has expired, the order stays `sent`: the customer sees its result after the next login.
    else if (!isExpiredDialogOpen()) dispatch(setOrder(toUnknownOrder(order)));
    if (failed.is === 'refused') {
      showError(failed);
      // The reservation of the time slot may have expired. The summary then offers to select another time slot.
      void dispatch(apiGetMyScheduleReservation());
    } else if (order.before && !isExpiredDialogOpen()) AlertManager.singleAlert(strings('checkout.orderUnknown'));
    if (!isNotMade) void dispatch(resolvePendingOrder());
  };

const sendOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const payment = getCardData(getState());
  await dispatch(saveOrderBeforeSending());
  const sending = mutate(postCartOrder(payment), { topic: 'cart', showsError: false, unverifiable: true });
  const result = await dispatch(runInCartQueue({ is: 'stale' }, sending));
  const { order } = getState().CheckoutReducer;
  if (!isOrderPending(order)) return;
  if (result.is === 'done' && result.data) dispatch(handleOrderResponse(result.data, order));
  if (isFailed(result)) await dispatch(handleFailedOrderRequest(result));
};

/** Asks whether to order again although the result of the last order is unclear. */
const confirmPossibleDuplicate = (isAtBank: boolean) =>
  new Promise<boolean>((resolve) => {
    const cancel = () => {
      if (!isAtBank) RouteManager.route(RouteManager.orders);
      resolve(false);
    };
    AlertManager.singleAlertTwoButtons(
      '',
      strings(isAtBank ? 'checkout.orderAtBank' : 'checkout.orderUnclear'),
      strings(isAtBank ? 'checkout.wait' : 'title.myOrders'),
      strings('checkout.orderAgain'),
      cancel,
      () => resolve(true),
    );
  });

/** Prevents duplicate orders. Waits for the result of the last order, and asks the customer if it stays unclear. */
const checkNoDuplicateOrder = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { order, earlierOrders } = getState().CheckoutReducer;
  if (hasResult(order)) return false;
  if (!isOrderPending(order) && earlierOrders.length === 0) return true;
  let result = await dispatch(checkOrderPlaced());
  while (result === 'notMade' && isBeingCreated(order)) {
    await wait(2000);
    result = await dispatch(checkOrderPlaced());
  }
  if (result === 'made') return false;
  if (result === 'notMade') return true;
  const isCheckoutOpen = RouteManager.sceneBehindLightBox() === RouteManager.checkout && !isExpiredDialogOpen();
  if (!isCheckoutOpen || !(await confirmPossibleDuplicate(result === 'atBank'))) return false;
  // The last order may have been paid while the dialog was open.
  return (await dispatch(checkOrderPlaced())) !== 'made';
};

/**
 * Restores the orders that were pending when this customer last logged out. Returns false if that needs the customer's
 * profile, but the profile can't be loaded.
 */
const restoreOwnOrders = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const result = getState().AccessDataReducer.id ? undefined : await dispatch(apiGetCustomerInfo());
  if (getState().CheckoutReducer.keptOrders.length === 0) return true;
  if (result) showError(result);
  dispatch(restorePendingOrders);
  return Boolean(getState().AccessDataReducer.id);
};

/** Checks earlier orders and the price, and sends the order if nothing prevents it. */
const placeOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shownPrice = getPriceSnapshot(getState());
  if (!(await dispatch(restoreOwnOrders())) || !(await dispatch(checkNoDuplicateOrder()))) return;
  const areOrdersKnown = getExistingOrderNumbers(getState().CheckoutReducer) !== undefined;
  const [isPriceSame] = await Promise.all([
    dispatch(checkPriceUnchanged(shownPrice)),
    areOrdersKnown || dispatch(rememberExistingOrders()),
  ]);
  if (isPriceSame) await dispatch(sendOrder());
};

/**
 * Places the order that the summary shows. Returns to the payment step if the card is missing or invalid: a discount
 * may have made the total small enough to be paid in the app instead of on the bank's page.
 */
export const apiPostCartOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const cardError = validateCard(getState());
  const isCardMissing = getCardEntryMode(getState()) === 'app' && !getState().CheckoutReducer.isCardSent;
  if (dispatch(reportStepValidity(cardError || (isCardMissing ? strings('checkout.error.selectCard') : '')))) {
    await dispatch(runIfIdle(runInOrderQueue(placeOrder())));
  } else dispatch(setCheckoutStep(Step.TWO));
};
