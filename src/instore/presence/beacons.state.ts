import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type BeaconsState = {
  /** True after the customer has scanned a code in the current shop. Expires after a while. */
  userIsLocalized: boolean;
  /** Time when `userIsLocalized` expires: "DD/MM/YYYY HH:mm:ss". */
  dateEndUserLocalizated: string | null;
  welcomeNotification: boolean;
  cashNotification: boolean;
  sectionNotification: boolean;
};

export const BeaconsTypes = actionTypes('SET_BEACONS_DATA_PROPS', 'CLEAR_DATA_BEACONS');

const initial: BeaconsState = {
  userIsLocalized: false,
  dateEndUserLocalizated: null,
  welcomeNotification: false,
  cashNotification: false,
  sectionNotification: false,
};

export const setBeaconsDataProps = createAction<Field<BeaconsState>>(BeaconsTypes.SET_BEACONS_DATA_PROPS);
export const clearDataBeacons = createAction(BeaconsTypes.CLEAR_DATA_BEACONS);

export const BeaconsReducer = slice({
  key: 'BeaconsReducer',
  // Cleared at logout, together with the current shop.
  owner: 'customer',
  reducer: createReducer(initial, (on) =>
    on.addCase(setBeaconsDataProps, setField).addCase(clearDataBeacons, () => initial),
  ),
});
