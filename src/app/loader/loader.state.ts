/*
 * Holds the flag that blocks the app, and the two actions that set and clear it.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { actionTypes, slice } from '@/app/store/slice';

export const GlobalLoaderTypes = actionTypes('SHOW_LOADER', 'HIDE_LOADER');

/** Blocks the app during a request. Call `hideLoader` afterwards, also after an error. */
export const showLoader = createAction(GlobalLoaderTypes.SHOW_LOADER);
export const hideLoader = createAction(GlobalLoaderTypes.HIDE_LOADER);

/**
 * A flag, not a counter: after two calls of `showLoader`, one `hideLoader` unblocks the app.
 */
export const GlobalLoaderReducer = slice({
  key: 'GlobalLoaderReducer',
  owner: 'device',
  unsaved: true,
  reducer: createReducer({ isLoading: false }, (on) =>
    on
      .addCase(showLoader, (state) => void (state.isLoading = true))
      .addCase(hideLoader, (state) => void (state.isLoading = false)),
  ),
});
