import { callApi } from '@/api/callApi';
import { getCart } from '@/api/catalog.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { inTurn } from '@/catalog/cart/cart.queue';
import { type Cart, clearDataCart, setCartInfo } from '@/catalog/cart/cart.state';
import { timeCancel } from '@/checkout/scheduleReservation/reservation.timer';
import { apiGetCustomerOrdersList, chooseOrder } from '@/orders/orders/orders.actions';
import { setOrdersState } from '@/orders/orders/orders.state';
import { strings } from '@/ui/texts';
import { Step } from './checkout.rules';
import { clearDataCardsCheckout, postCartOrderSuccess, setCheckoutState, setCheckoutStep } from './checkout.state';

/** The purchase is over: its goods, its card and its hour are forgotten. */
const endPurchase = (): AppThunk => (dispatch) => {
  dispatch(clearDataCart());
  dispatch(clearDataCardsCheckout());
  dispatch(timeCancel());
};

const forgetOpenOrder = () => setCheckoutState({ prop: 'isOrderOpen', value: false });

/** Shows that the order was made, and brings the customer's orders up to date. */
export const endOrder =
  (incrementId = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { cart } = getState().CartReducer;
    const setNumber = () => dispatch(setOrdersState({ prop: 'incrementId', value: incrementId }));
    dispatch(setCheckoutStep(Step.FOUR));
    dispatch(forgetOpenOrder());
    setNumber();
    await dispatch(apiGetCustomerOrdersList());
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
function findNumber({ CheckoutReducer, OrdersReducer }: RootState): string | undefined {
  const { orderIncrementId, orderTotal } = CheckoutReducer;
  const [newest] = OrdersReducer.orders;
  return orderIncrementId || (newest?.grand_total === orderTotal ? newest.increment_id : undefined);
}

/** The cart is empty, and no order looks like it: the customer finds all of them side by side. */
const showOrders = (): AppThunk => (dispatch) => {
  dispatch(endPurchase());
  dispatch(forgetOpenOrder());
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  RouteManager.route(RouteManager.orders);
  AlertManager.singleAlert(strings('checkout.orderNotFound'));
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
    return 'notMade';
  }
  const { orderId, orderIncrementId } = getState().CheckoutReducer;
  if (!orderIncrementId && (await dispatch(apiGetCustomerOrdersList())).is !== 'done') return 'unknown';
  const incrementId = findNumber(getState());
  if (incrementId === undefined) {
    dispatch(showOrders());
    return 'made';
  }
  dispatch(postCartOrderSuccess({ order_id: orderId, order_increment_id: incrementId }));
  dispatch(setCheckoutState({ prop: 'paymentRedirect', value: false }));
  await dispatch(endOrder(incrementId));
  return 'made';
};

/**
 * The customer has closed the checkout, or the app: what they typed is forgotten. An order that was on its way, or on the bank's page,
 * still comes to its result, and opens it.
 */
export const closeCheckout = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { checkoutStep, isOrderOpen, visit } = getState().CheckoutReducer;
  dispatch(clearDataCardsCheckout());
  dispatch(setCheckoutState({ prop: 'password', value: '' }));
  if (!isOrderOpen || checkoutStep === Step.FOUR) return;
  const setLoading = (value: boolean) => dispatch(setCheckoutState({ prop: 'isLoading', value }));
  setLoading(true);
  const found = await dispatch(findOrder());
  if (getState().CheckoutReducer.visit !== visit) return;
  setLoading(false);
  if (found === 'notMade') dispatch(forgetOpenOrder());
  if (getState().CheckoutReducer.checkoutStep === Step.FOUR) RouteManager.route(RouteManager.checkout);
};

// The bank's page

/** The bank's page has come to its end. */
export const endBankPage =
  (isPaid: boolean): AppThunk =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'paymentWhitTPV', value: isPaid }));
    if (isPaid) {
      dispatch(forgetOpenOrder());
      dispatch(endPurchase());
    }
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
    dispatch(chooseOrder({ increment_id: incrementId }));
    RouteManager.route(RouteManager.drawer, { type: 'reset' });
    RouteManager.route(RouteManager.ordersDetail);
  };
