import { type QueryOptions, fetchQuery, watchSession } from '@/api/fetchQuery';
import { type Result, isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { isRefusal } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getScheduleMyReservation } from '@/checkout/checkout.endpoints';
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
import { DateHelper } from '@/ui/format/DateHelper';
import { formatCountdown, findSelectedSlot, getReservationDuration } from './reservation.rules';
import { stopCountdown, reservationTopic } from './reservation.timer';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/**
 * Returns the remaining time in milliseconds, rounded up to whole seconds. Uses the clock, because timers can run late.
 */
const getRemainingTime = (end: number) => end - Math.floor(Date.now() / SECOND) * SECOND;

const setRenewalOffered = (value: boolean) => setScheduleState({ prop: 'isRenewalOffered', value });

/**
 * Returns the action for each second of the countdown. Offers once to renew the reservation, as soon as the time left
 * drops to `warningTime`. Delays the offer while the customer is typing, or while a pending order may use the time
 * slot.
 */
const createCountdownStep =
  (end: number, warningTime: number): AppThunk =>
  (dispatch, getState) => {
    const left = getRemainingTime(end);
    if (left <= 0) {
      dispatch(stopCountdown());
      dispatch(timeIsOverReservation());
      return;
    }
    const { isRenewalOffered } = getState().ScheduleReservationReducer;
    if (left > warningTime && isRenewalOffered) dispatch(setRenewalOffered(false));
    if (left <= warningTime && !isRenewalOffered && !isTyping() && !mayTakeTimeSlot(getState())) {
      dispatch(setRenewalOffered(true));
      void dispatch(offerRenewal(warningTime));
    }
    dispatch(setTime(formatCountdown(left)));
  };

/**
 * Starts the countdown of the reservation. Offers to renew it when a tenth of the configured duration is left, rounded
 * up to minutes.
 */
const startCountdown =
  (timeleft = 0): AppThunk =>
  (dispatch, getState) => {
    dispatch(stopCountdown());
    const end = Math.floor((Date.now() + timeleft) / SECOND) * SECOND;
    const tenth = getReservationDuration(getState().AppReducer.timeScheduleReservation) / 10;
    const warningTime = MINUTE * Math.ceil(tenth / MINUTE);
    const tick = createCountdownStep(end, warningTime);
    const timer = setInterval(() => dispatch(tick), SECOND);
    dispatch(setTime(formatCountdown(Math.max(0, getRemainingTime(end)))));
    dispatch(setDateEndReservation(DateHelper.formatDateTime(end, 'DD/MM/YYYY HH:mm:ss')));
    dispatch(setIdInterval(timer));
  };

/** Selects the reserved time slot and its delivery method. Clears the selection if the slot can't be found. */
export const selectReservedSlot = (): AppThunk => (dispatch, getState) => {
  const { scheduleSelect, shippingMethod } = findSelectedSlot(getState());
  dispatch(setScheduleSelect(scheduleSelect));
  dispatch(setScheduleState({ prop: 'shippingMethod', value: shippingMethod }));
};

/** Stores the reservation that the backend returned, and starts its countdown. */
export const applyReservation =
  (booking: TimeSlotBooking): AppThunk =>
  (dispatch) => {
    dispatch(postScheduleReservationSuccess(booking));
    dispatch(selectReservedSlot());
    dispatch(startCountdown(booking.timeleft));
  };

/**
 * Fetches the reservation. Returns `null` if there is none. The backend may refuse the request then, so a refusal also
 * counts as no reservation.
 */
export const fetchReservation =
  (options: QueryOptions): AppThunk<Promise<Result<TimeSlotBooking | null>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getScheduleMyReservation(), options));
    return isRefusal(result) ? { is: 'done', data: null } : result;
  };

type RefetchOptions = {
  /**
   * True if a time slot that the customer has selected, but not reserved, stays selected. Default: false, because the
   * checkout must notice that its time slot isn't reserved.
   */
  keepsSelection?: boolean;
};

/** Fetches and stores the reservation. The response is stale if the reservation has changed meanwhile. */
export const apiGetMyScheduleReservation =
  ({ keepsSelection = false }: RefetchOptions = {}): AppThunk<Promise<Result<TimeSlotBooking | null>>> =>
  async (dispatch, getState) => {
    const hadReservation = getState().ScheduleReservationReducer.scheduleReservation !== undefined;
    const result = await dispatch(
      fetchReservation({
        topic: reservationTopic,
        staleIfChanged: ({ ScheduleReservationReducer }) => ScheduleReservationReducer.scheduleReservation,
        busy: (on) => setLoadingState('SET_LOADING_SCHEDULE_RESERVATION', on),
      }),
    );
    if (result.is === 'done' && result.data) dispatch(applyReservation(result.data));
    else if (result.is === 'done' && (hadReservation || !keepsSelection)) {
      dispatch(stopCountdown());
      dispatch(getScheduleReservationFailed());
    }
    if (result.is !== 'stale') {
      dispatch(setScheduleState({ prop: 'isReservationUnsure', value: isFailed(result) }));
    }
    // Don't show a reservation as expired if it may have been renewed on another device.
    if (isFailed(result) && getState().ScheduleReservationReducer.idInterval === undefined) dispatch(setTime(''));
    return result;
  };

const tryRefetch =
  (options?: RefetchOptions): AppThunk<Promise<boolean>> =>
  async (dispatch) =>
    !isFailed(await dispatch(apiGetMyScheduleReservation(options)));

/**
 * Refetches the reservation after it may have changed. Retries in the background: until a request succeeds, the countdown
 * may belong to another time slot.
 */
export const refetchReservation =
  (options?: RefetchOptions): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!(await dispatch(tryRefetch(options)))) await dispatch(retryLater(reservationTopic, tryRefetch(options)));
  };

/**
 * Offers to renew the reservation, unless another device has ordered with it. If another device has renewed it, or the
 * customer is typing by now, the countdown offers it later.
 */
const offerRenewal =
  (warningTime: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const result = await dispatch(apiGetMyScheduleReservation());
    if (isSessionOver() || (result.is === 'done' && !result.data)) return;
    // Often only some milliseconds too early: the countdown shows whole seconds.
    const isEarly = result.is === 'done' && (result.data?.timeleft ?? 0) > warningTime;
    if (result.is === 'stale' || isEarly || isTyping() || mayTakeTimeSlot(getState()))
      dispatch(setRenewalOffered(false));
    else RouteManager.route(RouteManager.lightBoxScheduleReservationRenew);
  };
