import { fetchQuery } from '@/api/fetchQuery';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getScheduleReservation } from '@/checkout/checkout.endpoints';
import { apiGetPickupPoint } from '@/checkout/shipping/pickupPlaces.actions';
import { stopCountdown } from './reservation.timer';
import { selectReservedSlot } from './scheduleReservation.actions';
import {
  getScheduleReservationFailed,
  getScheduleReservationSuccess,
  setLoadingState,
} from './scheduleReservation.state';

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
    void dispatch(apiGetPickupPoint());
  }
  if (result.is === 'refused') {
    dispatch(stopCountdown());
    dispatch(getScheduleReservationFailed());
  }
  return result;
};
