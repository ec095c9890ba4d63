import { mutate } from '@/api/mutate';
import { isSameId } from '@/api/parser';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import { showErrorVerbatim } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  postScheduleReservationCancel,
  postScheduleReservationStart,
  putRenewScheduleReservation,
} from '@/checkout/checkout.endpoints';
import { setCheckoutState } from '../checkout/checkout.state';
import { matchesReservedSlot, getReservationPhase } from './reservation.rules';
import { timeCancel, reservationTopic } from './reservation.timer';
import { showMovedReservation } from './reservedDelivery.actions';
import { apiGetScheduleReservation } from './scheduleOffer.actions';
import { apiGetMyScheduleReservation, fetchReservation, applyReservation } from './scheduleReservation.actions';
import {
  type ScheduleReservationState,
  type TimeSlot,
  clearScheduleReservation,
  setLoadingState,
  setTime,
} from './scheduleReservation.state';

/**
 * Fetches the time slots. Usually also fetches the reservation, because another device may have changed it. Keeps a
 * selected time slot that the customer can still reserve, or renew after it has expired.
 */
export const loadReservationScreen = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const reservation = getState().ScheduleReservationReducer;
  dispatch(clearScheduleReservation());
  dispatch(setTime(reservation.time));
  const isKept =
    reservation.scheduleSelect !== undefined &&
    (!reservation.scheduleReservation || getReservationPhase(reservation) === 'expired');
  const [offer] = await Promise.all([
    dispatch(apiGetScheduleReservation()),
    isKept || dispatch(apiGetMyScheduleReservation()),
  ]);
  return offer;
};

/** True while a change of the reservation is pending. Prevents a second one. */
const isChangePending = ({ isLoadingCancel, isLoadingRenew, isLoadingStart }: ScheduleReservationState) =>
  isLoadingCancel || isLoadingRenew || isLoadingStart;

/**
 * Fetches the reservation, and stores it if it is for this time slot. Returns whether it is, or `undefined` after an
 * error.
 */
const checkAndApplyReservation =
  (slot: TimeSlot): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchReservation({ topic: `${reservationTopic} after a change` }));
    if (result.is !== 'done') return undefined;
    const reservation = result.data;
    if (!reservation || !matchesReservedSlot(reservation)(slot)) return false;
    dispatch(applyReservation(reservation));
    return true;
  };

const setStarting = (on: boolean) => setLoadingState('SET_LOADING_START_SCHEDULE_RESERVATION', on);

/**
 * Reserves the selected time slot. Shows the reserved one instead if another device has reserved it in the meantime.
 * Refetches all time slots after a refusal, because the selected one may be taken.
 */
export const apiPostStartScheduleReservation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { scheduleSelect, ...reservation } = getState().ScheduleReservationReducer;
  if (isChangePending(reservation) || !scheduleSelect) return;
  const current = await dispatch(fetchReservation({ topic: `${reservationTopic} before a change`, busy: setStarting }));
  if (current.is === 'stale') return;
  if (current.is === 'done' && current.data && !isSameId(current.data.id, reservation.scheduleReservation?.id)) {
    dispatch(applyReservation(current.data));
    if (!matchesReservedSlot(current.data)(scheduleSelect)) dispatch(showMovedReservation());
    return;
  }
  const result = await dispatch(
    mutate(postScheduleReservationStart({ scheduleSelect }), {
      topic: reservationTopic,
      busy: setStarting,
      showsError: false,
      wasApplied: () => checkAndApplyReservation(scheduleSelect),
    }),
  );
  showErrorVerbatim(result);
  if (result.is === 'done' && result.data) dispatch(applyReservation(result.data));
  // The checkout selects the reserved time slot, even if the customer has tapped another delivery method there before.
  if (result.is === 'done') dispatch(setCheckoutState({ prop: 'tappedMethod', value: '' }));
  if (result.is === 'refused') void dispatch(apiGetScheduleReservation());
};

type RenewalCallbacks = {
  /** Called before the notice about the renewal opens, so that the renewal dialog can close first. */
  onRenewed?: () => void;
  onRefused: () => void;
};

/** Renews the reservation, and shows a notice about the renewal. */
export const apiPutRenewScheduleReservation =
  ({ onRenewed, onRefused }: RenewalCallbacks): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { scheduleReservation, ...reservation } = getState().ScheduleReservationReducer;
    if (isChangePending(reservation) || !scheduleReservation) return;
    const { renew_count: before = 0 } = scheduleReservation;
    const result = await dispatch(
      mutate(putRenewScheduleReservation({ scheduleReservation }), {
        topic: reservationTopic,
        busy: (on) => setLoadingState('SET_LOADING_RENEW_SCHEDULE_RESERVATION', on),
        showsError: false,
        wasApplied: () => fetchAndCheck(apiGetMyScheduleReservation(), (now) => (now?.renew_count ?? 0) > before),
      }),
    );
    showErrorVerbatim(result);
    if (result.is === 'refused') onRefused();
    if (result.is !== 'done') return;
    if (result.data) dispatch(applyReservation(result.data));
    onRenewed?.();
    RouteManager.route(RouteManager.lightBoxScheduleReservationInfo);
  };

export const apiPostCancelScheduleReservation = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { scheduleReservation, ...reservation } = getState().ScheduleReservationReducer;
  if (isChangePending(reservation) || !scheduleReservation) return;
  const result = await dispatch(
    mutate(postScheduleReservationCancel({ scheduleReservation }), {
      topic: reservationTopic,
      busy: (on) => setLoadingState('SET_LOADING_CANCEL_SCHEDULE_RESERVATION', on),
      showsError: false,
      wasApplied: () => fetchAndCheck(apiGetMyScheduleReservation(), (now) => now === null),
    }),
  );
  showErrorVerbatim(result);
  if (result.is !== 'done') return;
  if (result.data?.message) AlertManager.singleAlert(result.data.message);
  dispatch(timeCancel());
};
