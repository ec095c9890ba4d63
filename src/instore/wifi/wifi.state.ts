/*
 * Keeps the state of the login to the guest network's portal. `apiGetWifiUrl` sets the busy flag
 * through the general setter, and reports its outcome with the success or failure action.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type WifiReducerState = {
  /**
   * Also works as a lock: `apiGetWifiUrl` returns at once while it is true. It is listed in
   * `unsaved` because a value left over from an interrupted login would block later ones.
   */
  isLoadingWifi: boolean;
  /** URL of the guest network's login portal. */
  url: string;
  error?: string;
};

export const WifiTypes = actionTypes('SET_DATA_WIFI', 'GET_WIFI_URL_SUCCESS', 'GET_WIFI_URL_FAILED');

const initial: WifiReducerState = { isLoadingWifi: false, url: '' };

export const setWifiDataState = createAction<Field<WifiReducerState>>(WifiTypes.SET_DATA_WIFI);
export const getWifiUrlSuccess = createAction<{ url?: string }>(WifiTypes.GET_WIFI_URL_SUCCESS);
export const getWifiUrlFailed = createAction<string | undefined>(WifiTypes.GET_WIFI_URL_FAILED);

export const WifiReducer = slice({
  key: 'WifiReducer',
  owner: 'device',
  unsaved: ['isLoadingWifi'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setWifiDataState, setField)
      .addCase(getWifiUrlSuccess, (state, { payload }) => {
        state.url = payload.url ?? '';
      })
      .addCase(getWifiUrlFailed, (state, { payload }) => {
        state.error = payload;
      }),
  ),
});
