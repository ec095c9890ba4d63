import {
  postScheduleReservationCancel,
  postScheduleReservationStart,
  putRenewScheduleReservation,
} from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { isHeldBy, phaseOf } from './reservation.rules';
import { timeCancel, reservationTopic } from './reservation.timer';
import { apiGetScheduleReservation } from './scheduleOffer.actions';
import { apiGetMyScheduleReservation, fetchReservation, storeReservation } from './scheduleReservation.actions';
import {
  type ScheduleReservationState,
  type TimeSlot,
  clearScheduleReservation,
  setLoadingState,
  setTime,
} from './scheduleReservation.state';

/**
 * Reads the hours on offer, and what is held: another phone may have changed it. An hour that isn't held stays chosen,
 * and one whose time is over can still be renewed.
 */
export const openSchedules = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const hold = getState().ScheduleReservationReducer;
  dispatch(clearScheduleReservation());
  dispatch(setTime(hold.time));
  const isKept = hold.scheduleSelect !== undefined && (!hold.scheduleReservation || phaseOf(hold) === 'over');
  const [offer] = await Promise.all([
    dispatch(apiGetScheduleReservation()),
    isKept || dispatch(apiGetMyScheduleReservation()),
  ]);
  return offer;
};

/** The hold changes in one way at a time. */
const isChanging = ({ isLoadingCancel, isLoadingRenew, isLoadingStart }: ScheduleReservationState) =>
  isLoadingCancel || isLoadingRenew || isLoadingStart;

/** Whether an hour is held after all. One that isn't stays chosen. */
const isHeld =
  (slot: TimeSlot): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchReservation({ topic: `${reservationTopic} after a change` }));
    if (result.is !== 'done') return undefined;
    const hold = result.data;
    if (!hold || !isHeldBy(hold)(slot)) return false;
    dispatch(storeReservation(hold));
    return true;
  };

/** Has the chosen hour held. One that was refused may be full by now: the offer is read again. */
export const apiPostStartScheduleReservation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { scheduleSelect, ...hold } = getState().ScheduleReservationReducer;
  if (isChanging(hold) || !scheduleSelect) return;
  const result = await dispatch(
    mutate(postScheduleReservationStart({ scheduleSelect }), {
      topic: reservationTopic,
      busy: (on) => setLoadingState('SET_LOADING_START_SCHEDULE_RESERVATION', on),
      wasApplied: () => isHeld(scheduleSelect),
    }),
  );
  if (result.is === 'done' && result.data) dispatch(storeReservation(result.data));
  if (result.is === 'refused') void dispatch(apiGetScheduleReservation());
};

type Renewal = {
  /** The prompt that asked makes room for the notice. */
  onRenewed?: () => void;
  onRefused: () => void;
};

/** Has the hour held anew. */
export const apiPutRenewScheduleReservation =
  ({ onRenewed, onRefused }: Renewal): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { scheduleReservation, ...hold } = getState().ScheduleReservationReducer;
    if (isChanging(hold) || !scheduleReservation) return;
    const { renew_count: before = 0 } = scheduleReservation;
    const result = await dispatch(
      mutate(putRenewScheduleReservation({ scheduleReservation }), {
        topic: reservationTopic,
        busy: (on) => setLoadingState('SET_LOADING_RENEW_SCHEDULE_RESERVATION', on),
        wasApplied: () => fetchAndCheck(apiGetMyScheduleReservation(), (now) => (now?.renew_count ?? 0) > before),
      }),
    );
    if (result.is === 'refused') onRefused();
    if (result.is !== 'done') return;
    if (result.data) dispatch(storeReservation(result.data));
    onRenewed?.();
    RouteManager.route(RouteManager.lightBoxScheduleReservationInfo);
  };

/** Lets the hour go. */
export const apiPostCancelScheduleReservation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { scheduleReservation, ...hold } = getState().ScheduleReservationReducer;
  if (isChanging(hold) || !scheduleReservation) return;
  const result = await dispatch(
    mutate(postScheduleReservationCancel({ scheduleReservation }), {
      topic: reservationTopic,
      busy: (on) => setLoadingState('SET_LOADING_CANCEL_SCHEDULE_RESERVATION', on),
      wasApplied: () => fetchAndCheck(apiGetMyScheduleReservation(), (now) => now === null),
    }),
  );
  if (result.is !== 'done') return;
  if (result.data?.message) AlertManager.singleAlert(result.data.message);
  dispatch(timeCancel());
};
