import { postCartShipping } from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import { type Refused, isFailed } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { offerStoreChange } from '@/checkout/checkout/changeStore.actions';
import { NEEDS_OTHER_STORE, Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { showNotPlaced } from '@/checkout/checkout/order.actions';
import { followMovedReservation, isReserved } from '@/checkout/scheduleReservation/reservedDelivery.actions';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { explainRefusedShipping } from './refusedShipping.actions';

/** Returns to the shipping step, and shows why the delivery is refused. */
const returnToShipping =
  (refused: Refused): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setCheckoutStep(Step.ONE));
    if (refused.code === NEEDS_OTHER_STORE && refused.message) return dispatch(offerStoreChange(refused.message));
    if (!(await dispatch(explainRefusedShipping()))) showError(refused);
  };

/**
 * Makes sure before an order that the backend has the delivery of `shown`, the state when the customer ordered. The
 * backend stores one delivery per account: another phone may have reserved another time slot, or selected another
 * address. Returns false after showing why the order isn't placed.
 */
export const confirmDelivery =
  (shown: RootState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { scheduleHours: slot, ...choice } = shown.CheckoutReducer;
    const stop = async (explain: () => unknown) => {
      if (RouteManager.sceneBehindLightBox() === RouteManager.checkout) await explain();
      else dispatch(showNotPlaced(getCartTotal(shown.CartReducer.cart)));
      return false;
    };

    const reservation = await dispatch(apiGetMyScheduleReservation());
    if (isFailed(reservation)) return stop(() => showError(reservation));
    const isSame = slot ? isReserved(slot, getState()) : undefined;
    if (isSame === false) return stop(() => dispatch(followMovedReservation()));
    // Without a reservation, the backend refuses the order, and says why. Don't reserve the time slot again: somebody may
    // already have ordered with it.
    if (!isSame) return true;

    const change = postCartShipping({ ...choice, scheduleHours: slot, safeAddress: false });
    const sending = mutate(change, { topic: 'cart', showsError: false, unverifiable: true });
    const sent = await dispatch(runInCartQueue({ is: 'stale' }, sending));
    if (sent.is === 'done' && sent.data) dispatch(setCartInfo(sent.data));
    if (isRefusal(sent)) return stop(() => dispatch(returnToShipping(sent)));
    return isFailed(sent) ? stop(() => showError(sent)) : sent.is === 'done';
  };
