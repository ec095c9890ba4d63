import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** When a customer was last here, and which popup the chain had then. */
export type PopupLogin = {
  username: string;
  /** Unix time in seconds. */
  timeLogin: number;
  version: number | string;
};

/** One record for each customer of this device; they outlive a logout, or the popup would come at every login. */
export type PopupLoginState = { dataPopupLogin: PopupLogin[] };

export const PopupLoginTypes = actionTypes('SET_POPUP_LOGIN_STATE');

const initial: PopupLoginState = { dataPopupLogin: [] };

export const setPopupLoginState = createAction<Field<PopupLoginState>>(PopupLoginTypes.SET_POPUP_LOGIN_STATE);

export const PopupLoginReducer = slice({
  key: 'PopupLoginReducer',
  owner: 'device',
  keptAfterCrash: true,
  reducer: createReducer(initial, (on) => on.addCase(setPopupLoginState, setField)),
});
