import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { watchSession } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type Failed, type MutationResult, isFailed } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import type { AppThunk, RootState } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { getCartItems, getCartTotal } from '@/catalog/cart/cart.rules';
import { postCartOrder } from '@/checkout/checkout.endpoints';
import { validateCard, getCardData, getCardEntryMode } from '@/checkout/payment/card.rules';
import { explainRefusedPayment } from '@/checkout/paymentData/refusedPayment.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { checkOrderUnchanged, getAmountLeft, recheckCart } from '@/checkout/summary/price.actions';
import { wait } from '@/platform/wait';
import { parseAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { type OrderResponse, setCheckoutState, setCheckoutStep } from './checkout.state';
import {
  checkSentOrders,
  completeOrder,
  openCheckoutPage,
  pollSentOrders,
  removeOrder,
  reportMissedBankPage,
  runInOrderQueue,
  saveOrder,
  setCheckoutPage,
  showNotPlaced,
} from './order.actions';
import {
  type SentOrder,
  canBeFound,
  getAwaitedOrder,
  getOwnOrders,
  hasMissedBankPage,
  isBeingCreated,
} from './order.rules';
import { runIfIdle, reportStepValidity } from './stepGuards.actions';

/** True if the customer has pressed "Order again", which only the question about the last order offers. */
const isAnswer = (shown: RootState) => shown.CheckoutReducer.page.is === 'question';

// Before an order

/**
 * Loads the customer's profile if it is missing: without the customer's id, the app can't remember the order. Returns
 * false if that fails.
 */
const loadCustomerId = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (getState().AccessDataReducer.id) return true;
  showError(await dispatch(apiGetCustomerInfo()));
  return Boolean(getState().AccessDataReducer.id);
};

/** Waits until the backend has had enough time to create the orders without a response, or until they are found. */
const waitForCreation: AppThunk<Promise<void>> = async (dispatch, getState) => {
  while (getOwnOrders(getState()).some(isBeingCreated)) {
    await wait(2000);
    await dispatch(checkSentOrders());
  }
};

/**
 * Returns true if the customer can place another order. Otherwise shows the last one, or asks whether to order again
 * although its result is unclear.
 */
const checkEarlierOrders =
  (shown: RootState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isConfirmed = isAnswer(shown);
    const getOwn = () => getOwnOrders(getState());
    // Without the numbers of the existing orders, the new one can't be recognised if its response gets lost.
    if (getOwn().length === 0 && getState().CheckoutReducer.existingOrders) return true;
    await dispatch(checkSentOrders());
    if (isConfirmed) await dispatch(waitForCreation);
    const made = getOwn().find(({ is, isExtra }) => is === 'made' && !isExtra);
    if (made) dispatch(openCheckoutPage({ is: 'result', order: made }));
    if (made || isConfirmed || !getAwaitedOrder(getState())) return !made;
    dispatch(openCheckoutPage({ is: 'question' }));
    void dispatch(pollSentOrders(2000));
    return false;
  };

// The order's response

/** Shows the order's result, or the bank's page if the payment continues there. */
const handleOrderResponse =
  (response: OrderResponse, sent: SentOrder): AppThunk =>
  (dispatch) => {
    const order = { ...sent, id: response.order_id ?? '', number: response.order_increment_id ?? '' };
    if (!response.payment_redirect) return dispatch(completeOrder(order));
    dispatch(saveOrder({ ...order, bankPage: 'opened', waitingSince: Date.now() }));
    dispatch(setCheckoutState({ prop: 'paymentRedirectUrl', value: response.payment_redirect_url ?? '' }));
    dispatch(openCheckoutPage({ is: 'bank', sentAt: order.sentAt }));
    void dispatch(pollSentOrders());
  };

/**
 * True if the backend has probably refused only a duplicate: it clears the cart when it creates an order. The cart only
 * counts if the list of orders is missing or doesn't show whether the order was made.
 */
const isDuplicateRefused =
  (order: SentOrder, isChecked: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    if (isChecked && canBeFound(order)) return false;
    const cart = await dispatch(apiGetCart());
    return cart.is === 'done' && getCartItems(cart.data).length === 0;
  };

/** Shows why an order was refused. Returns to the payment step if the card or a reward can't be used any more. */
const explainRefusedOrder =
  (failed: Failed): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setCheckoutPage({ is: 'steps' }));
    if (await dispatch(explainRefusedPayment())) dispatch(setCheckoutStep(Step.TWO));
    else showError(failed);
    // The reservation of the time slot may have expired. The summary then offers to select another time slot.
    void dispatch(apiGetMyScheduleReservation());
  };

/**
 * Checks whether the order was made although the request failed. Not even a refusal is certain: phones retry a POST on
 * their own if the response got lost, and the backend refuses the duplicate.
 */
const handleFailedOrderRequest =
  (failed: Failed, { sentAt }: SentOrder): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const isChecked = await dispatch(checkSentOrders());
    if (isSessionOver()) return;
    const order = getOwnOrders(getState()).find((each) => each.sentAt === sentAt);
    if (order?.is === 'made') return;
    const isUnclear = !isRefusal(failed) || (order && (await dispatch(isDuplicateRefused(order, isChecked))));
    if (isSessionOver()) return;
    if (!isUnclear) {
      // If the order can't be recognised in the list, nothing speaks against the refusal.
      if (order && (isChecked || !canBeFound(order))) dispatch(saveOrder({ ...order, is: 'refused' }));
      await dispatch(explainRefusedOrder(failed));
    } else if (order && hasMissedBankPage(order)) dispatch(reportMissedBankPage(order));
    else if (order) dispatch(setCheckoutPage({ is: 'question', sentAt }));
    void dispatch(pollSentOrders(2000));
  };

const createSentOrder = (state: RootState): SentOrder => {
  const now = Date.now();
  const charged = getAmountLeft(state);
  return {
    customerId: state.AccessDataReducer.id,
    is: 'open',
    id: '',
    number: '',
    before: state.CheckoutReducer.existingOrders,
    total: getCartTotal(state.CartReducer.cart),
    charged,
    // If the wallet cards pay for everything, the order needs no bank.
    bankPage: getCardEntryMode(state) === 'bank' && parseAmount(charged) !== 0 ? 'awaited' : undefined,
    sentAt: now,
    waitingSince: now,
  };
};

/** Sends the order. Returns `changed` instead if the cart has changed since it was checked. */
const postOrder =
  (shown: RootState): AppThunk<Promise<MutationResult<OrderResponse> | 'changed'>> =>
  async (dispatch) =>
    (await dispatch(recheckCart(shown)))
      ? dispatch(mutate(postCartOrder(getCardData(shown)), { topic: 'cart', showsError: false, unverifiable: true }))
      : 'changed';

const sendOrder =
  (shown: RootState): AppThunk<Promise<void>> =>
  async (dispatch, getState, { save }) => {
    const order = createSentOrder(getState());
    dispatch(saveOrder(order));
    dispatch(setCheckoutPage({ is: 'steps', sentAt: order.sentAt }));
    // Save the order before it is sent: the app may be closed at any moment.
    await save();
    const result = await dispatch(runInCartQueue({ is: 'stale' }, postOrder(shown)));
    if (result === 'changed') {
      dispatch(removeOrder(order));
      // Shows the reason, unless the cart has been changed back.
      if (await dispatch(checkOrderUnchanged(shown))) dispatch(showNotPlaced(order.total));
      return;
    }
    if (result.is === 'done' && result.data) dispatch(handleOrderResponse(result.data, order));
    if (isFailed(result)) await dispatch(handleFailedOrderRequest(result, order));
  };

/**
 * Checks earlier orders and the price, and sends the order if nothing prevents it. The customer may leave the checkout
 * meanwhile: the order is sent all the same, with what the summary has shown.
 */
const placeOrder =
  (shown: RootState): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    if (!(await dispatch(loadCustomerId())) || !(await dispatch(checkEarlierOrders(shown)))) return;
    const isSame = await dispatch(checkOrderUnchanged(shown));
    if (isSame && !isSessionOver()) await dispatch(sendOrder(shown));
    // After the question, show the summary with the new price.
    else if (isAnswer(shown)) dispatch(setCheckoutPage({ is: 'steps' }));
  };

/**
 * Places the order that the summary shows. Returns to the payment step if the card is missing or invalid: a discount
 * may have made the total small enough to be paid in the app instead of on the bank's page.
 */
export const apiPostCartOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shown = getState();
  const cardError = validateCard(shown);
  const isCardMissing = getCardEntryMode(shown) === 'app' && !shown.CheckoutReducer.isCardSent;
  if (dispatch(reportStepValidity(cardError || (isCardMissing ? strings('checkout.error.selectCard') : '')))) {
    return dispatch(runIfIdle(runInOrderQueue(placeOrder(shown))));
  }
  dispatch(setCheckoutPage({ is: 'steps' }));
  dispatch(setCheckoutStep(Step.TWO));
};
