import { callApi } from '@/api/callApi';
import { getScheduleMyReservation } from '@/api/checkout.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  getScheduleReservationFailed,
  postScheduleReservationSuccess,
  setDateEndReservation,
  setIdInterval,
  setLoadingState,
  setTime,
  timeIsOverReservation,
} from '@/checkout/scheduleReservation/scheduleReservation.state';
import { DateHelper } from '@/ui/format/DateHelper';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

const stopCountdown = (): AppThunk => (_, getState) => clearInterval(getState().ScheduleReservationReducer.idInterval);

/** "00:14:59" */
const clock = (left: number) => new Date(left).toISOString().slice(11, 19);

const tick =
  (end: number, warning: number): AppThunk =>
  (dispatch) => {
    const left = end - Math.floor(Date.now() / SECOND) * SECOND;
    if (left <= 0) {
      dispatch(stopCountdown());
      dispatch(timeIsOverReservation());
      return;
    }
    if (left === warning) RouteManager.route(RouteManager.lightBoxScheduleReservationRenew);
    dispatch(setTime(clock(left)));
  };

/** Counts down what is left of the held slot, and offers to renew it when a tenth of the time is left. */
const timeStart =
  (timeleft = 0): AppThunk =>
  (dispatch, getState) => {
    dispatch(stopCountdown());
    const end = Math.floor((Date.now() + timeleft) / SECOND) * SECOND;
    const held = Number(getState().AppReducer.timeScheduleReservation) || 0;
    const timer = setInterval(() => dispatch(tick(end, MINUTE * Math.ceil(held / 10))), SECOND);
    dispatch(setDateEndReservation(DateHelper.formatDateTime(end, 'DD/MM/YYYY HH:mm:ss')));
    dispatch(setIdInterval(timer));
  };

/** Reads the delivery slot that is held for the customer. */
export const apiGetMyScheduleReservation = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getScheduleMyReservation, {
      busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
      onSuccess: (booking) => {
        dispatch(postScheduleReservationSuccess(booking));
        dispatch(timeStart(booking.timeleft));
      },
      onError: () => {
        dispatch(stopCountdown());
        dispatch(getScheduleReservationFailed());
      },
    }),
  );
