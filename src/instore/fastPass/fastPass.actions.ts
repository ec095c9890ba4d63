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

/** Reads the booking again from time to time, for as long as there is one. */
const startPoll = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, FastPassReducer } = getState();
  const period = Number(AppReducer.fastPass?.check_time);
  if (FastPassReducer.idInterval !== 0 || !period) return;
  const timer = setInterval(() => void dispatch(apiGetFastPassBook(true)), period);
  dispatch(setFastPassState({ prop: 'idInterval', value: Number(timer) }));
};

const bookingIsGone = (): AppThunk => (dispatch, getState) => {
  const { idInterval } = getState().FastPassReducer;
  clearInterval(idInterval);
  const isShown = idInterval !== 0 && RouteManager.currentScene() === RouteManager.fastPassQR;
  dispatch(isShown ? delFastPassBookSuccess() : getFastPassBookFailed());
  if (isShown) RouteManager.pop();
};

/** Reads when the customer may enter a shop. `reportErrors`: a refusal means that there is no booking any more. */
export const apiGetFastPassBook =
  (reportErrors: boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getFastPassBook, {
        busy: (value) => setFastPassState({ prop: 'isLoadingFastPass', value }),
        onSuccess: (booking) => {
          dispatch(getFastPassBookSuccess(booking));
          dispatch(startPoll());
        },
        onError: () => void (reportErrors && dispatch(bookingIsGone())),
      }),
    );
