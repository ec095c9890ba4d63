import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Last check whether the popup is due for a customer, and the popup's version at that time. */
export type PopupCheck = {
  username: string;
  /** Unix time in seconds. */
  timeLogin: number;
  version: number | string;
};

/**
 * One entry per e-mail address or phone number. Stays after a logout: otherwise the popup would appear at every login.
 */
export type PopupLoginState = { dataPopupLogin: PopupCheck[] };

export const PopupLoginTypes = actionTypes('SET_POPUP_LOGIN_STATE');

const initial: PopupLoginState = { dataPopupLogin: [] };

/** Sets the list of each customer's last check for the popup that appears after the login. */
export const setPopupLoginState = createAction<Field<PopupLoginState>>(PopupLoginTypes.SET_POPUP_LOGIN_STATE);

export const PopupLoginReducer = slice({
  key: 'PopupLoginReducer',
  owner: 'device',
  keptAfterCrash: true,
  reducer: createReducer(initial, (on) => on.addCase(setPopupLoginState, setField)),
});
