import type { Action } from '@reduxjs/toolkit';
import { ask } from '@/api/ask';
import type { Question } from '@/api/endpoint';
import { getHistoryVemitosTable, getTotalVemitos, getVemitosAboutToExpire } from '@/api/loyalty.endpoints';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import {
  type MyVemitosState,
  getHistoryTableDataError,
  getHistoryTableDataSuccess,
  getVemitosAboutToExpireError,
  getVemitosAboutToExpireSuccess,
  getVemitosTotalError,
  getVemitosTotalSuccess,
  setMyVemitosState,
  setVemitosFilters,
} from './myVemitos.state';

type Reading<Answer> = {
  question: () => Question<Answer>;
  busy: 'isLoadingAboutToExpireData' | 'isLoadingHistoryTableData' | 'isLoadingVemitosTotal';
  succeeded: (answer: Answer) => Action;
  failed: (why: unknown) => Action;
};

/** A failure leaves what was known. */
const readWith =
  <Answer>({ question, busy, succeeded, failed }: Reading<Answer>) =>
  (): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    dispatch(failed(null));
    const result = await dispatch(ask(question(), { busy: (value) => setMyVemitosState({ prop: busy, value }) }));
    if (result.is === 'done') dispatch(succeeded(result.answer));
    if (isFailed(result)) dispatch(failed(result.is));
    return result;
  };

/** Reads the customer's balance. */
export const apiGetTotalVemitos = readWith({
  question: getTotalVemitos,
  busy: 'isLoadingVemitosTotal',
  succeeded: getVemitosTotalSuccess,
  failed: getVemitosTotalError,
});

/** Reads what has happened to the customer's points. */
export const apiGetHistoryVemitosTable = readWith({
  question: getHistoryVemitosTable,
  busy: 'isLoadingHistoryTableData',
  succeeded: getHistoryTableDataSuccess,
  failed: getHistoryTableDataError,
});

const readExpiring = readWith({
  question: getVemitosAboutToExpire,
  busy: 'isLoadingAboutToExpireData',
  succeeded: getVemitosAboutToExpireSuccess,
  failed: getVemitosAboutToExpireError,
});

/** Reads which of the customer's points expire next. No page fails for want of it. */
export const apiGetVemitiosAboutToExpire = (): AppThunk<Promise<void>> => async (dispatch) =>
  void (await dispatch(readExpiring()));

/** `changeFilters(wipeType)`: a rule says what becomes of them. */
export const changeFilters =
  (change: (state: MyVemitosState) => Partial<MyVemitosState>): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setVemitosFilters(change(getState().MyVemitosReducer)));
