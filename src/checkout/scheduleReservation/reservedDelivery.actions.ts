import { watchSession } from '@/api/fetchQuery';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { Step, shippingMethods } from '@/checkout/checkout/checkout.rules';
import { setCheckoutState, setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { mayTakeTimeSlot } from '@/checkout/checkout/order.rules';
import { chooseDeliveryMethod, chooseLocker, choosePickupPoint } from '@/checkout/shipping/shipping.actions';
import { isChosen } from '@/ui/forms/rules/collectErrors';
import { strings } from '@/ui/texts';
import { isCheckoutOpen } from '../checkout/isCheckoutOpen';
import { describeSelectedSlot, matchesReservedSlot } from './reservation.rules';
import { refetchReservation, selectReservedSlot } from './scheduleReservation.actions';
import type { TimeSlot } from './scheduleReservation.state';
import { getFindElement, getTimeSlots } from './slots.rules';

/**
 * Selects the reserved time slot with its delivery method in the checkout. Selects no time slot if the reserved one isn't
 * offered.
 */
export const selectReservedDelivery = (): AppThunk => (dispatch, getState) => {
  dispatch(selectReservedSlot());
  const { CheckoutReducer, ScheduleReservationReducer } = getState();
  const { scheduleSelect: reserved, shippingMethod, taquillasSelect } = ScheduleReservationReducer;
  const shipping = shippingMethods.find(({ method }) => method === shippingMethod);
  const quote = shipping && CheckoutReducer[shipping.quoteField];
  // The delivery method may no longer be offered, even if its time slot is reserved.
  const isOffered = reserved && quote && quote.active && getFindElement(getTimeSlots(quote) ?? [], reserved);
  const slot = isOffered ? reserved : '';
  if (shipping && slot) {
    dispatch(chooseDeliveryMethod(shipping));
    dispatch(setCheckoutState({ prop: 'tappedMethod', value: '' }));
    if (slot.pickup_point) dispatch(choosePickupPoint(slot.pickup_point));
    if (isChosen(taquillasSelect)) dispatch(chooseLocker(taquillasSelect));
  }
  dispatch(setCheckoutState({ prop: 'scheduleDays', value: slot }));
  dispatch(setCheckoutState({ prop: 'scheduleHours', value: slot }));
};

/** Returns whether this time slot is the reserved one, or `undefined` if nothing is reserved. */
export function isReserved(slot: TimeSlot, { ScheduleReservationReducer }: RootState): boolean | undefined {
  const { scheduleReservation: reservation } = ScheduleReservationReducer;
  return reservation && matchesReservedSlot(reservation)(slot);
}

/** Shows a message with the time slot that was reserved on another device. */
export const showMovedReservation = (): AppThunk => (_dispatch, getState) => {
  const { ScheduleReservationReducer: reservation } = getState();
  const slot = describeSelectedSlot(reservation).time || reservation.scheduleReservation?.booked_for || '';
  AlertManager.singleAlert(strings('scheduleReservation.movedTo', { slot }));
};

/**
 * Selects the time slot that was reserved on another device, and shows a message. Returns to the shipping step: the other
 * device may also have changed the delivery method.
 */
export const followMovedReservation = (): AppThunk => (dispatch) => {
  dispatch(setCheckoutStep(Step.ONE));
  dispatch(selectReservedDelivery());
  dispatch(showMovedReservation());
};

/**
 * Refetches the reservation after the app was in the background: another device may have changed it, or ordered with it.
 * If the checkout contains the time slot that was reserved before, selects the new one. Keeps a time slot that the
 * customer has only selected.
 */
export const refreshReservation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isSessionOver = watchSession(getState);
  const { checkoutStep, scheduleHours: slot } = getState().CheckoutReducer;
  // The shipping step has reserved the time slot, even if the app couldn't fetch the reservation since.
  const wasReserved = slot && (checkoutStep !== Step.ONE || isReserved(slot, getState()));
  await dispatch(refetchReservation({ keepsSelection: !isCheckoutOpen() }));
  if (!wasReserved || getState().CheckoutReducer.scheduleHours !== slot) return;
  if (isSessionOver() || !isCheckoutOpen() || mayTakeTimeSlot(getState())) return;
  if (isReserved(slot, getState()) === false) dispatch(followMovedReservation());
};
