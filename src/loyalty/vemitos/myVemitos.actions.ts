import type { Action } from '@reduxjs/toolkit';
import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import type { SentRequest } from '@/api/endpoint';
import { getHistoryVemitosTable, getTotalVemitos } from '@/api/loyalty.endpoints';
import type { OnError, OnSuccess } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import {
  type MyVemitosState,
  getHistoryTableDataError,
  getHistoryTableDataSuccess,
  getVemitosTotalError,
  getVemitosTotalSuccess,
  setMyVemitosState,
  setVemitosFilters,
} from './myVemitos.state';

type Reading<Answer> = {
  send: (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>;
  busy: 'isLoadingHistoryTableData' | 'isLoadingVemitosTotal';
  succeeded: (answer: Answer) => Action;
  failed: (why: unknown) => Action;
};

const readWith =
  <Answer>({ send, busy, succeeded, failed }: Reading<Answer>) =>
  (onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(failed(null));
    return dispatch(
      callApi(send, {
        busy: (value) => setMyVemitosState({ prop: busy, value }),
        onSuccess: (answer) => void dispatch(succeeded(answer)),
        onFailed: (why) => {
          dispatch(failed(why));
          onFailed(why);
        },
      }),
    );
  };

/** Reads the customer's balance. */
export const apiGetTotalVemitos = readWith({
  send: getTotalVemitos,
  busy: 'isLoadingVemitosTotal',
  succeeded: getVemitosTotalSuccess,
  failed: getVemitosTotalError,
});

/** Reads what has happened to the customer's points. */
export const apiGetHistoryVemitosTable = readWith({
  send: getHistoryVemitosTable,
  busy: 'isLoadingHistoryTableData',
  succeeded: getHistoryTableDataSuccess,
  failed: getHistoryTableDataError,
});

/** `changeFilters(wipeType)`: a rule says what becomes of them. */
export const changeFilters =
  (change: (state: MyVemitosState) => Partial<MyVemitosState>): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setVemitosFilters(change(getState().MyVemitosReducer)));
