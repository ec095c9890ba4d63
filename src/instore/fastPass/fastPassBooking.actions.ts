import type { OnFailed } from '@/api/answer';
import { attempt } from '@/api/attempt';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { delFastPassBook, getFastPassTimeslots, postFastPassBook } from '@/api/instore.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  type FastPassState,
  FastPassTypes,
  getFastPassTimeslotsSuccess,
  postFastPassBookSuccess,
  setFastPassState,
} from '@/instore/fastPass/fastPass.state';
import { formFastPass } from '@/ui/forms/rules/instore.rules';
import { strings } from '@/ui/texts';
import type { Shop } from '../shops/shop.state';
import { apiGetFastPassBook, bookingIsGone, startPoll } from './fastPass.actions';

/** Reads the times at which the current shop may be entered. */
export const apiGetFastPassTimeslots =
  (shop: Shop, onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const asked = { ...getState().UserReducer, shop };
    return dispatch(
      callApi((onError, onSuccess) => getFastPassTimeslots(asked, onError, onSuccess), {
        onSuccess: (answer) => {
          if (getState().ShopHomeReducer.shop?.id === shop.id) dispatch(getFastPassTimeslotsSuccess(answer));
        },
        onFailed,
      }),
    );
  };

type Choice = Pick<FastPassState, 'schedulePeople' | 'scheduleHours'>;

/** Shows the code for the door. Who has gone on to another scene stays there: the band above it tells of the booking. */
function showBooking({ schedulePeople, scheduleHours }: Choice, shop: Shop | null) {
  const time = `${scheduleHours?.start_time} ${scheduleHours?.end_time}`;
  AnalyticsManager.logEventViewFastPass(shop?.name, time, schedulePeople);
  if (RouteManager.currentScene() !== RouteManager.fastPassReservation) return;
  RouteManager.route(RouteManager.fastPassQR, { type: 'replace' });
}

/** Whether the customer's booking is what they have chosen. They may have had another one before. */
const isBookedAs = ({ isActive, people, timeslotId }: FastPassState, { schedulePeople, scheduleHours }: Choice) =>
  isActive && people === schedulePeople && String(timeslotId) === String(scheduleHours?.id);

/** Books the chosen time to enter the current shop, and shows the code for the door. */
export const apiPostFastPassBook = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { FastPassReducer: choice, ShopHomeReducer, UserReducer, AppReducer } = getState();
  const error = formFastPass(choice)?.[0];
  if (error) {
    AlertManager.singleAlert(error.value);
    return false;
  }
  const busy = (value: boolean) => dispatch(setFastPassState({ prop: 'isLoadingPostFastPassBook', value }));
  busy(true);
  const { answer, explain } = await dispatch(
    attempt(
      (onError, onSuccess) => postFastPassBook({ ...UserReducer, ...choice }, onError, onSuccess),
      () => {
        dispatch({ type: FastPassTypes.POST_FAST_PASS_BOOK_FAILED });
        AlertManager.singleAlert(AppReducer.fastPass?.cant_book_message || strings('error.server400'));
      },
    ),
  );
  if (answer) {
    dispatch(postFastPassBookSuccess(answer));
    dispatch(startPoll());
  }
  if (explain) await dispatch(apiGetFastPassBook(false));
  busy(false);
  const isBooked = answer !== undefined || isBookedAs(getState().FastPassReducer, choice);
  if (isBooked) showBooking(choice, ShopHomeReducer.shop);
  else explain?.();
  return isBooked;
};

/** Cancels the booking. The scene that shows it closes with it. */
export const apiDetFastPassBook = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const isCancelled = await dispatch(
    callApi((onError, onSuccess) => delFastPassBook(getState().UserReducer, onError, onSuccess), {
      busy: (value) => setFastPassState({ prop: 'isLoadingDelFastPassBook', value }),
      onSuccess: ({ message }) => {
        dispatch(bookingIsGone());
        if (message) AlertManager.singleAlert(message);
      },
      onError: (failure) => {
        dispatch({ type: FastPassTypes.DEL_FAST_PASS_BOOK_FAILED });
        showFailure(failure);
      },
      onLost: showLost,
    }),
  );
  // It may have been over already, or be cancelled all the same.
  if (!isCancelled) void dispatch(apiGetFastPassBook(true));
  return isCancelled;
};
