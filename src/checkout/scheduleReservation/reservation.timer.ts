import type { AppThunk } from '@/app/store';
import { cancelTimeReservation } from './scheduleReservation.state';

export const stopCountdown = (): AppThunk => (_, getState) =>
  clearInterval(getState().ScheduleReservationReducer.idInterval);

/** Of all that reads or changes the hold. */
export const reservationTopic = 'held hour';

/**
 * Ends the countdown and forgets the slot that it held. A hold that is over already stays as it is. One that is being read
 * at this moment is read again: the answer may be older than this.
 */
export const timeCancel = (): AppThunk => (dispatch, getState, pendingRequests) => {
  pendingRequests.topic(reservationTopic).saved += 1;
  if (getState().ScheduleReservationReducer.idInterval === undefined) return;
  dispatch(stopCountdown());
  dispatch(cancelTimeReservation());
};
