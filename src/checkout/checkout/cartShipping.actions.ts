import { fetchQuery } from '@/api/fetchQuery';
import { runInQueue } from '@/api/queue';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { getCartSubtotal } from '@/catalog/cart/cart.rules';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { getCartShipping } from '@/checkout/checkout.endpoints';
import { NEEDS_OTHER_STORE } from '@/checkout/checkout/checkout.rules';
import { type ShippingQuote, getCartShippingSuccess, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { strings } from '@/ui/texts';

/**
 * Explains that only another store can send this cart. Afterwards closes the scene that has requested the delivery
 * methods, unless another scene is on top.
 */
function showOtherStoreMessage(message: string, caller?: string) {
  const close = () => {
    if (RouteManager.currentScene() === caller) RouteManager.pop();
  };
  AlertManager.singleAlertOneButton(strings('title.warning'), `${message}\n${strings('checkout.changeOfShop')}`, close);
}

const applyQuote =
  (quote: ShippingQuote): AppThunk =>
  (dispatch, getState) => {
    dispatch(getCartShippingSuccess(quote));
    if (quote.cart_info) dispatch(setCartInfo(quote.cart_info));
    dispatch(setCheckoutState({ prop: 'quotedSubtotal', value: getCartSubtotal(getState().CartReducer.cart) }));
  };

const setLoading = (value: boolean) => setCheckoutState({ prop: 'isLoading', value });

/**
 * Refetches the delivery methods with their prices and time slots, and returns true if that succeeds. Meanwhile the
 * form stays usable.
 */
export const refetchQuote = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const result = await dispatch(runInCartQueue({ is: 'stale' }, fetchQuery(getCartShipping())));
  if (result.is === 'done') dispatch(applyQuote(result.data));
  return result.is === 'done';
};

/** Fetches the delivery methods, and the reservation: another device may have changed it since. */
const fetchQuoteAndReservation = () =>
  runInQueue(
    'delivery methods and reservation',
    async (dispatch) => {
      const [quote] = await Promise.all([
        dispatch(runInCartQueue({ is: 'stale' }, fetchQuery(getCartShipping()))),
        dispatch(apiGetMyScheduleReservation({ keepsSelection: true })),
      ]);
      return quote;
    },
    setLoading,
  );

/**
 * Fetches the delivery methods for the cart, and the reserved time slot. Calls `next` if the delivery methods could be
 * fetched. If only another store can send the cart, explains that and closes the current scene.
 */
export const apiGetCartShipping =
  (next?: () => void | Promise<void>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const caller = RouteManager.currentScene();
    const result = (await dispatch(fetchQuoteAndReservation())) ?? { is: 'stale' };
    if (result.is === 'done') {
      dispatch(applyQuote(result.data));
      await next?.();
    } else if (result.is === 'refused' && result.code === NEEDS_OTHER_STORE && result.message) {
      showOtherStoreMessage(result.message, caller);
    } else showError(result);
    return result.is === 'done';
  };
