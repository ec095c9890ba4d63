import { callApi } from '@/api/callApi';
import { getScheduleMyReservation } from '@/api/checkout.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  type TimeSlotBooking,
  getScheduleReservationFailed,
  postScheduleReservationSuccess,
  setDateEndReservation,
  setIdInterval,
  setLoadingState,
  setScheduleSelect,
  setScheduleState,
  setTime,
  timeIsOverReservation,
} from '@/checkout/scheduleReservation/scheduleReservation.state';
import { DateHelper } from '@/ui/format/DateHelper';
import { clock, findChosenHour, holdLength } from './hold.rules';
import { stopCountdown } from './reservation.timer';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** What is left by the phone's clock, in whole seconds: a phone that has slept tells it right at once. */
const leftUntil = (end: number) => end - Math.floor(Date.now() / SECOND) * SECOND;

const tick =
  (end: number, warning: number): AppThunk =>
  (dispatch) => {
    const left = leftUntil(end);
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
    const tenth = holdLength(getState().AppReducer.timeScheduleReservation) / 10;
    const warning = MINUTE * Math.ceil(tenth / MINUTE);
    const timer = setInterval(() => dispatch(tick(end, warning)), SECOND);
    dispatch(setTime(clock(Math.max(0, leftUntil(end)))));
    dispatch(setDateEndReservation(DateHelper.formatDateTime(end, 'DD/MM/YYYY HH:mm:ss')));
    dispatch(setIdInterval(timer));
  };

/** Knows the held hour again: among the hours on offer, if it was chosen on another phone. */
export const noteHeldHour = (): AppThunk => (dispatch, getState) => {
  const { scheduleSelect, shippingMethod } = findChosenHour(getState());
  dispatch(setScheduleSelect(scheduleSelect));
  dispatch(setScheduleState({ prop: 'shippingMethod', value: shippingMethod }));
};

/** Keeps the hold as the backend has it now. */
export const keepHold =
  (booking: TimeSlotBooking): AppThunk =>
  (dispatch) => {
    dispatch(postScheduleReservationSuccess(booking));
    dispatch(noteHeldHour());
    dispatch(timeStart(booking.timeleft));
  };

let readings = 0;

/**
 * Reads the delivery slot that is held for the customer. An answer says nothing any more once the hold has changed, or
 * has been read again.
 */
export const apiGetMyScheduleReservation = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const getHold = () => getState().ScheduleReservationReducer.scheduleReservation;
  const before = getHold();
  const reading = ++readings;
  const isLast = () => reading === readings && getHold() === before;
  return dispatch(
    callApi(getScheduleMyReservation, {
      busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
      onSuccess: (booking) => {
        if (isLast()) dispatch(keepHold(booking));
      },
      onError: () => {
        if (!isLast()) return;
        dispatch(stopCountdown());
        dispatch(getScheduleReservationFailed());
      },
      // An hour whose time was over may be held again: nobody knows.
      onLost: () => {
        if (isLast() && getState().ScheduleReservationReducer.idInterval === undefined) dispatch(setTime(''));
      },
    }),
  );
};
