import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import {
  postScheduleReservationCancel,
  postScheduleReservationStart,
  putRenewScheduleReservation,
} from '@/api/checkout.endpoints';
import type { Failure } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppDispatch, AppThunk } from '@/app/store';
import { phaseOf } from './hold.rules';
import { timeCancel } from './reservation.timer';
import { apiGetScheduleReservation } from './scheduleOffer.actions';
import { apiGetMyScheduleReservation, keepHold } from './scheduleReservation.actions';
import {
  type ScheduleReservationState,
  clearScheduleReservation,
  setLoadingState,
  setTime,
} from './scheduleReservation.state';

/**
 * Reads the hours on offer, and what is held: another phone may have changed it. An hour that isn't held stays chosen,
 * and one whose time is over can still be renewed.
 */
export const openSchedules =
  (onFailed: OnFailed): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const hold = getState().ScheduleReservationReducer;
    dispatch(clearScheduleReservation());
    dispatch(setTime(hold.time));
    const isKept = hold.scheduleSelect !== undefined && (!hold.scheduleReservation || phaseOf(hold) === 'over');
    return Promise.all([
      dispatch(apiGetScheduleReservation(onFailed)),
      isKept || dispatch(apiGetMyScheduleReservation()),
    ]);
  };

/** The hold changes in one way at a time. */
const isChanging = ({ isLoadingCancel, isLoadingRenew, isLoadingStart }: ScheduleReservationState) =>
  isLoadingCancel || isLoadingRenew || isLoadingStart;

/** Has the chosen hour held. One that was refused may be full by now: the offer is read again. */
export const apiPostStartScheduleReservation = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { scheduleSelect, ...hold } = getState().ScheduleReservationReducer;
  if (isChanging(hold) || !scheduleSelect) return false;
  return dispatch(
    callApi((onError, onSuccess) => postScheduleReservationStart({ scheduleSelect }, onError, onSuccess), {
      busy: (on) => setLoadingState('SET_LOADING_START_SCHEDULE_RESERVATION', on),
      onSuccess: (booking) => dispatch(keepHold(booking)),
      onError: (failure) => {
        showFailure(failure);
        void dispatch(apiGetScheduleReservation());
      },
      onLost: showLost,
    }),
  );
};

/** After a change of the hold that failed, the backend is asked what it holds now. */
const readAfterFailure = (dispatch: AppDispatch, onRefused?: () => void) => ({
  onError: (failure: Failure) => {
    showFailure(failure);
    onRefused?.();
    void dispatch(apiGetMyScheduleReservation());
  },
  onLost: () => {
    showLost();
    void dispatch(apiGetMyScheduleReservation());
  },
});

type Renewal = {
  /** The prompt that asked makes room for the notice. */
  onRenewed?: () => void;
  onRefused: () => void;
};

/** Has the hour held anew. */
export const apiPutRenewScheduleReservation =
  ({ onRenewed, onRefused }: Renewal): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { scheduleReservation, ...hold } = getState().ScheduleReservationReducer;
    if (isChanging(hold) || !scheduleReservation) return false;
    return dispatch(
      callApi((onError, onSuccess) => putRenewScheduleReservation({ scheduleReservation }, onError, onSuccess), {
        busy: (on) => setLoadingState('SET_LOADING_RENEW_SCHEDULE_RESERVATION', on),
        onSuccess: (booking) => {
          dispatch(keepHold(booking));
          onRenewed?.();
          RouteManager.route(RouteManager.lightBoxScheduleReservationInfo);
        },
        ...readAfterFailure(dispatch, onRefused),
      }),
    );
  };

/** Lets the hour go. */
export const apiPostCancelScheduleReservation = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { scheduleReservation, ...hold } = getState().ScheduleReservationReducer;
  if (isChanging(hold) || !scheduleReservation) return false;
  return dispatch(
    callApi((onError, onSuccess) => postScheduleReservationCancel({ scheduleReservation }, onError, onSuccess), {
      busy: (on) => setLoadingState('SET_LOADING_CANCEL_SCHEDULE_RESERVATION', on),
      onSuccess: ({ message }) => {
        if (message) AlertManager.singleAlert(message);
        dispatch(timeCancel());
      },
      ...readAfterFailure(dispatch),
    }),
  );
};
