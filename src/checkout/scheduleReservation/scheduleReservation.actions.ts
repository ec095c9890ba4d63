import { type QueryOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import { getScheduleMyReservation } from '@/api/checkout.endpoints';
import { type Result, isFailed } from '@/api/result';
import { isRefusal } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { mayTakeTimeSlot } from '@/checkout/checkout/order.rules';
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
import { isTyping } from '@/platform/focus';
import { wait } from '@/platform/wait';
import { DateHelper } from '@/ui/format/DateHelper';
import { clock, findChosenHour, holdLength } from './reservation.rules';
import { stopCountdown, reservationTopic } from './reservation.timer';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** What is left by the phone's clock, in whole seconds: a phone that has slept tells it right at once. */
const leftUntil = (end: number) => end - Math.floor(Date.now() / SECOND) * SECOND;

/** Counts a hold down, one second at each call. An order that is on its way may have taken the hour already. */
function countdown(end: number, warning: number): AppThunk {
  let isDue = false;
  return (dispatch, getState) => {
    const left = leftUntil(end);
    if (left <= 0) {
      dispatch(stopCountdown());
      dispatch(timeIsOverReservation());
      return;
    }
    isDue ||= left === warning;
    if (isDue && !isTyping() && !mayTakeTimeSlot(getState().CheckoutReducer.order)) {
      isDue = false;
      RouteManager.route(RouteManager.lightBoxScheduleReservationRenew);
    }
    dispatch(setTime(clock(left)));
  };
}

/** Counts down what is left of the held slot, and offers to renew it when a tenth of the time is left. */
const timeStart =
  (timeleft = 0): AppThunk =>
  (dispatch, getState) => {
    dispatch(stopCountdown());
    const end = Math.floor((Date.now() + timeleft) / SECOND) * SECOND;
    const tenth = holdLength(getState().AppReducer.timeScheduleReservation) / 10;
    const warning = MINUTE * Math.ceil(tenth / MINUTE);
    const tick = countdown(end, warning);
    const timer = setInterval(() => dispatch(tick), SECOND);
    dispatch(setTime(clock(Math.max(0, leftUntil(end)))));
    dispatch(setDateEndReservation(DateHelper.formatDateTime(end, 'DD/MM/YYYY HH:mm:ss')));
    dispatch(setIdInterval(timer));
  };

/** Knows the held hour again: among the hours on offer, if it was chosen on another phone. */
export const selectReservedSlot = (): AppThunk => (dispatch, getState) => {
  const { scheduleSelect, shippingMethod } = findChosenHour(getState());
  dispatch(setScheduleSelect(scheduleSelect));
  dispatch(setScheduleState({ prop: 'shippingMethod', value: shippingMethod }));
};

/** Keeps the hold as the backend has it now. */
export const storeReservation =
  (booking: TimeSlotBooking): AppThunk =>
  (dispatch) => {
    dispatch(postScheduleReservationSuccess(booking));
    dispatch(selectReservedSlot());
    dispatch(timeStart(booking.timeleft));
  };

/** What the backend holds for the customer now. It may refuse the question where there is nothing. */
export const fetchReservation =
  (asking: QueryOptions): AppThunk<Promise<Result<TimeSlotBooking | null>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getScheduleMyReservation(), { ...asking, inBackground: true }));
    return isRefusal(result) ? { is: 'done', data: null } : result;
  };

/** Reads the delivery slot that is held for the customer. An answer says nothing any more once the hold has changed. */
export const apiGetMyScheduleReservation =
  (): AppThunk<Promise<Result<TimeSlotBooking | null>>> => async (dispatch, getState) => {
    const result = await dispatch(
      fetchReservation({
        topic: reservationTopic,
        staleIfChanged: ({ ScheduleReservationReducer }) => ScheduleReservationReducer.scheduleReservation,
        busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
      }),
    );
    if (result.is === 'done' && result.data) dispatch(storeReservation(result.data));
    else if (result.is === 'done') {
      dispatch(stopCountdown());
      dispatch(getScheduleReservationFailed());
    }
    // An hour whose time was over may be held again: nobody knows.
    if (isFailed(result) && getState().ScheduleReservationReducer.idInterval === undefined) dispatch(setTime(''));
    return result;
  };

/**
 * Reads what is held until an answer comes: it has changed, and the countdown may be another hour's. Each time it waits
 * twice as long.
 */
export const refetchReservation =
  (pause = 10_000): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    if (!isFailed(await dispatch(apiGetMyScheduleReservation()))) return;
    await wait(pause);
    if (!isSessionOver()) await dispatch(refetchReservation(2 * pause));
  };
