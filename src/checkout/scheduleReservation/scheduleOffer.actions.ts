import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getScheduleReservation } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import {
  getScheduleReservationFailed,
  getScheduleReservationSuccess,
  setLoadingState,
} from '@/checkout/scheduleReservation/scheduleReservation.state';
import { apiGetPickupPoint } from '@/checkout/shipping/places.actions';
import { stopCountdown } from './reservation.timer';
import { noteHeldHour } from './scheduleReservation.actions';

/** Reads the delivery slots on offer, and the points to which some of them belong. */
export const apiGetScheduleReservation =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getScheduleReservation, {
        busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
        onSuccess: (offer) => {
          dispatch(getScheduleReservationSuccess(offer));
          dispatch(noteHeldHour());
          void dispatch(apiGetPickupPoint());
        },
        onError: () => {
          dispatch(stopCountdown());
          dispatch(getScheduleReservationFailed());
        },
        onFailed,
      }),
    );
