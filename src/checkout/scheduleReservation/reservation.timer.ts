import type { AppThunk } from '@/app/store';
import { cancelTimeReservation } from './scheduleReservation.state';

export const stopCountdown = (): AppThunk => (_, getState) =>
  clearInterval(getState().ScheduleReservationReducer.idInterval);

/** Ends the countdown and forgets the slot that it held. A hold that is over already stays as it is. */
export const timeCancel = (): AppThunk => (dispatch, getState) => {
  if (getState().ScheduleReservationReducer.idInterval === undefined) return;
  dispatch(stopCountdown());
  dispatch(cancelTimeReservation());
};
