import { callApi } from '@/api/callApi';
import { getScheduleReservation } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import {
  getScheduleReservationFailed,
  getScheduleReservationSuccess,
  setLoadingState,
} from '@/checkout/scheduleReservation/scheduleReservation.state';

/** Reads the delivery slots on offer. */
export const apiGetScheduleReservation = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getScheduleReservation, {
      busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
      onSuccess: (offer) => void dispatch(getScheduleReservationSuccess(offer)),
      onError: () => void dispatch(getScheduleReservationFailed()),
    }),
  );
