import type { AppThunk } from '@/app/store';
import { cancelTimeReservation } from './scheduleReservation.state';

export const stopCountdown = (): AppThunk => (_, getState) =>
  clearInterval(getState().ScheduleReservationReducer.idInterval);

/** Topic of requests that fetch or change the reservation. */
export const reservationTopic = 'reserved time slot';

/**
 * Clears the reservation if its countdown is running. The response to a pending fetch of the reservation may be stale:
 * it is dropped.
 */
export const timeCancel = (): AppThunk => (dispatch, getState, pendingRequests) => {
  pendingRequests.topic(reservationTopic).changeCount += 1;
  if (getState().ScheduleReservationReducer.idInterval === undefined) return;
  dispatch(stopCountdown());
  dispatch(cancelTimeReservation());
};
