/*
 * Builds the thunks that load the customer's points and change the movement filters. Each load
 * gives `fetchAndStore` one endpoint call, a setter for its own busy flag, and the actions that
 * store its result or error in `MyVemitosReducer`. Flags and errors are separate, so the three
 * loads can overlap without mixing up their status. A filter change sends no request: a function
 * gets the current state, and the partial state it returns is merged into the store.
 */
import { fetchAndStore } from '@/api/fetchAndStore';
import type { AppThunk } from '@/app/store';
import { getHistoryVemitosTable, getTotalVemitos, getVemitosAboutToExpire } from '../loyalty.endpoints';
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

/**
 * Takes the flag's name first and leaves a function of true or false:
 * `createBusySetter('isLoadingVemitosTotal')(true)` gives the action that sets this one flag.
 */
const createBusySetter = (prop: BusyFlag) => (value: boolean) => setMyVemitosState({ prop, value });

export const apiGetTotalVemitos = () =>
  fetchAndStore(getTotalVemitos(), {
    busy: createBusySetter('isLoadingVemitosTotal'),
    succeeded: getVemitosTotalSuccess,
    failed: getVemitosTotalError,
  });

export const apiGetHistoryVemitosTable = () =>
  fetchAndStore(getHistoryVemitosTable(), {
    busy: createBusySetter('isLoadingHistoryTableData'),
    succeeded: getHistoryTableDataSuccess,
    failed: getHistoryTableDataError,
  });

const fetchExpiringPoints = () =>
  fetchAndStore(getVemitosAboutToExpire(), {
    busy: createBusySetter('isLoadingAboutToExpireData'),
    succeeded: getVemitosAboutToExpireSuccess,
    failed: getVemitosAboutToExpireError,
  });

/** Fetches the points that expire next. Hides failures: the page works without these points. */
export const apiGetVemitiosAboutToExpire = (): AppThunk<Promise<void>> => async (dispatch) =>
  void (await dispatch(fetchExpiringPoints()));

/** Applies one of the changes in `history.rules.ts`, like `removeTypeFilter`. */
export const changeFilters =
  (change: (state: MyVemitosState) => Partial<MyVemitosState>): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setVemitosFilters(change(getState().MyVemitosReducer)));
