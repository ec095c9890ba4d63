import { fetchQuery } from '@/api/fetchQuery';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getScheduleReservation } from '@/checkout/checkout.endpoints';
import { apiGetPickupPoint } from '@/checkout/shipping/pickupPlaces.actions';
import { getOffers, getReservationPhase } from './reservation.rules';
import { stopCountdown } from './reservation.timer';
import { selectReservedSlot } from './scheduleReservation.actions';
import {
  getScheduleReservationFailed,
  getScheduleReservationSuccess,
  setLoadingState,
  setScheduleReservation,
} from './scheduleReservation.state';
import { getFindElement } from './slots.rules';

/**
 * Deselects a time slot that isn't offered any more, unless it is reserved: the customer may have selected it days ago.
 */
const deselectEndedSlot = (): AppThunk => (dispatch, getState) => {
  const { ScheduleReservationReducer: reservation } = getState();
  const { scheduleSelect: slot } = reservation;
  const phase = getReservationPhase(reservation);
  const isOffered = getOffers(reservation).some(({ slots }) => slot && getFindElement(slots, slot));
  if (slot && !isOffered && (phase === 'selected' || phase === 'expired')) dispatch(setScheduleReservation());
};

/** Fetches the time slots and the pickup points. If the backend refuses the time slots, clears the reservation. */
export const apiGetScheduleReservation = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  const result = await dispatch(
    fetchQuery(getScheduleReservation(), {
      busy: (on: boolean) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
    }),
  );
  if (result.is === 'done') {
    dispatch(getScheduleReservationSuccess(result.data));
    dispatch(selectReservedSlot());
    dispatch(deselectEndedSlot());
    void dispatch(apiGetPickupPoint());
  }
  if (result.is === 'refused') {
    dispatch(stopCountdown());
    dispatch(getScheduleReservationFailed());
  }
  return result;
};
