/*
 * Holds whether a deletion is running; the thunks switch it on and off.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type DeleteAccountState = { isLoading: boolean };

export const DeleteAccountTypes = actionTypes(
  'CLEAR_DELETE_ACCOUNT_DATA',
  'GET_DELETE_ACCOUNT_SUCCESS',
  'GET_DELETE_ACCOUNT_FAILED',
  'SET_DELETE_ACCOUNT_STATE',
);

const initial: DeleteAccountState = { isLoading: false };

export const setLoadingState = createAction<Field<DeleteAccountState>>(DeleteAccountTypes.SET_DELETE_ACCOUNT_STATE);
export const clearDeleteAccountData = createAction(DeleteAccountTypes.CLEAR_DELETE_ACCOUNT_DATA);

/**
 * Has no case for `GET_DELETE_ACCOUNT_SUCCESS` or `GET_DELETE_ACCOUNT_FAILED`, so these leave
 * `isLoading` unchanged. It changes through `setLoadingState` or returns to `initial` when
 * cleared.
 */
export const DeleteAccountReducer = slice({
  key: 'DeleteAccountReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on.addCase(setLoadingState, setField).addCase(clearDeleteAccountData, () => initial),
  ),
});
