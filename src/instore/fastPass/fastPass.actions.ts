import { AppState } from 'react-native';
import { callApi } from '@/api/callApi';
import { getFastPassBook } from '@/api/instore.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  delFastPassBookSuccess,
  getFastPassBookFailed,
  getFastPassBookSuccess,
  setFastPassState,
} from '@/instore/fastPass/fastPass.state';

/** Reads the booking again from time to time, for as long as there is one, and not while the phone shows another app. */
export const startPoll = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, FastPassReducer } = getState();
  const period = Number(AppReducer.fastPass?.check_time);
  if (FastPassReducer.idInterval !== 0 || !period) return;
  const readAgain = () => void (AppState.currentState !== 'background' && dispatch(apiGetFastPassBook(true)));
  dispatch(setFastPassState({ prop: 'idInterval', value: Number(setInterval(readAgain, period)) }));
};

export const stopPoll = (): AppThunk => (_, getState) => clearInterval(getState().FastPassReducer.idInterval);

/** The scene that shows the booking closes itself, and keeps it until it has gone. */
export const bookingIsGone = (): AppThunk => (dispatch) => {
  dispatch(stopPoll());
  const isShown = RouteManager.sceneBeneath() === RouteManager.fastPassQR;
  dispatch(isShown ? delFastPassBookSuccess() : getFastPassBookFailed());
};

/**
 * Reads when the customer may enter a shop. `reportErrors`: a refusal means that there is no booking any more. An answer
 * that a booking or its end has overtaken counts for nothing.
 */
export const apiGetFastPassBook =
  (reportErrors: boolean): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const known = () => getState().FastPassReducer.isActive && getState().FastPassReducer.id;
    const asked = known();
    return dispatch(
      callApi(getFastPassBook, {
        busy: (value) => setFastPassState({ prop: 'isLoadingFastPass', value }),
        onSuccess: (booking) => {
          if (known() !== asked) return;
          dispatch(getFastPassBookSuccess(booking));
          dispatch(startPoll());
        },
        onError: () => void (reportErrors && asked && known() === asked && dispatch(bookingIsGone())),
      }),
    );
  };
