/*
 * Holds the state of the form for a forgotten password: the typed address and code, the field
 * errors and the busy flag. Screens and thunks change it only through the actions below, and the
 * reducer is wrapped in a slice that sets which fields aren't saved.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import { isNewLoginAttempt } from '../login/login.state';

export type RememberPasswordState = {
  /**
   * Kept as typed, including outer spaces. requestRecoveryEmail trims it when it copies it to the
   * login state.
   */
  email: string;
  /** Code from the e-mail, as the customer has typed it. */
  pincode: string;
  /**
   * Null means that there are no errors to show.
   */
  error: FormError[] | null;
  /**
   * While true, requestRecoveryEmail returns without sending.
   */
  isLoading: boolean;
};

export const RememberPasswordTypes = actionTypes(
  'CLEAR_DATA_REMEMBER',
  'REMEMBER_PASSWORD_FAILED',
  'SET_LOADING_REMEMBER',
  'SET_REMEMBER_PASSWORD_STATE',
);

const initial: RememberPasswordState = { email: '', pincode: '', error: null, isLoading: false };

/** Stores the errors of the form. Without a list, clears them. */
export const rememberPasswordFailed = createAction<FormError[] | undefined>(
  RememberPasswordTypes.REMEMBER_PASSWORD_FAILED,
);
export const setLoadingState = createAction<boolean>(RememberPasswordTypes.SET_LOADING_REMEMBER);
export const setRememberPasswordState = createAction<Field<RememberPasswordState>>(
  RememberPasswordTypes.SET_REMEMBER_PASSWORD_STATE,
);
export const clearDataRemember = createAction(RememberPasswordTypes.CLEAR_DATA_REMEMBER);

/**
 * If isLoading were saved as true, a restored form would ignore its button, because no pending
 * request would reset the flag.
 */
export const RememberPasswordReducer = slice({
  key: 'RememberPasswordReducer',
  owner: 'customer',
  unsaved: ['pincode', 'isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(rememberPasswordFailed, (state, { payload }) => {
        state.error = payload ?? null;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setRememberPasswordState, setField)
      .addCase(clearDataRemember, () => initial)
      // The response to a pending request is stale.
      .addMatcher(isNewLoginAttempt, (state) => {
        // Unblocks the form for the new attempt.
        state.isLoading = false;
      }),
  ),
});
