import type { AppThunk } from '@/app/store';
import { cancelTimeReservation } from '../scheduleReservation/scheduleReservation.state';

/** Ends the countdown and forgets the slot that it held. A hold that is over already stays as it is. */
export const timeCancel = (): AppThunk => (dispatch, getState) => {
  const { idInterval } = getState().ScheduleReservationReducer;
  if (idInterval === undefined) return;
  clearInterval(idInterval);
  dispatch(cancelTimeReservation());
};
