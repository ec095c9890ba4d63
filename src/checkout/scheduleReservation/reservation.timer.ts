import type { AppThunk } from '@/app/store';
import { cancelTimeReservation } from './scheduleReservation.state';

export const stopCountdown = (): AppThunk => (_, getState) =>
  clearInterval(getState().ScheduleReservationReducer.idInterval);

/** Topic of requests that fetch or change the reservation. */
export const reservationTopic = 'reserved time slot';

/**
 * Clears the reservation if its countdown is running. A pending request for the reservation is sent again, because its
 * response may be stale.
 */
export const timeCancel = (): AppThunk => (dispatch, getState, pendingRequests) => {
  pendingRequests.topic(reservationTopic).changeCount += 1;
  if (getState().ScheduleReservationReducer.idInterval === undefined) return;
  dispatch(stopCountdown());
  dispatch(cancelTimeReservation());
};
