import { getHistoryVemitosTable, getTotalVemitos, getVemitosAboutToExpire } from '@/api/loyalty.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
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

type BusyFlag = 'isLoadingAboutToExpireData' | 'isLoadingHistoryTableData' | 'isLoadingVemitosTotal';

const setBusy = (prop: BusyFlag) => (value: boolean) => setMyVemitosState({ prop, value });

/** Reads the customer's balance. */
export const apiGetTotalVemitos = () =>
  fetchAndStore(getTotalVemitos(), {
    busy: setBusy('isLoadingVemitosTotal'),
    succeeded: getVemitosTotalSuccess,
    failed: getVemitosTotalError,
  });

/** Reads what has happened to the customer's points. */
export const apiGetHistoryVemitosTable = () =>
  fetchAndStore(getHistoryVemitosTable(), {
    busy: setBusy('isLoadingHistoryTableData'),
    succeeded: getHistoryTableDataSuccess,
    failed: getHistoryTableDataError,
  });

const readExpiring = () =>
  fetchAndStore(getVemitosAboutToExpire(), {
    busy: setBusy('isLoadingAboutToExpireData'),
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
