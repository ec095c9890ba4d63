import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { delFastPassBook, getFastPassTimeslots, postFastPassBook } from '@/api/instore.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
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

/** Books the chosen time to enter the current shop, and shows the code for the door. */
export const apiPostFastPassBook = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { FastPassReducer: choice, ShopHomeReducer, UserReducer, AppReducer } = getState();
  const { scheduleHours, schedulePeople } = choice;
  const error = formFastPass(choice)?.[0];
  if (error) {
    AlertManager.singleAlert(error.value);
    return false;
  }
  const booking = { ...UserReducer, scheduleHours, schedulePeople };
  return dispatch(
    callApi((onError, onSuccess) => postFastPassBook(booking, onError, onSuccess), {
      busy: (value) => setFastPassState({ prop: 'isLoadingPostFastPassBook', value }),
      onSuccess: (answer) => {
        dispatch(postFastPassBookSuccess(answer));
        dispatch(startPoll());
        const time = `${scheduleHours?.start_time} ${scheduleHours?.end_time}`;
        AnalyticsManager.logEventViewFastPass(ShopHomeReducer.shop?.name, time, schedulePeople);
        // Who has gone on to another scene stays there: the band above it tells of the booking.
        if (RouteManager.currentScene() !== RouteManager.fastPassReservation) return;
        RouteManager.route(RouteManager.fastPassQR, { type: 'replace' });
      },
      onError: () => {
        dispatch({ type: FastPassTypes.POST_FAST_PASS_BOOK_FAILED });
        AlertManager.singleAlert(AppReducer.fastPass?.cant_book_message || strings('error.server400'));
      },
      onLost: () => {
        showLost();
        // It may have been booked all the same.
        void dispatch(apiGetFastPassBook(false));
      },
    }),
  );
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
