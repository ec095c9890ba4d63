/*
 * Holds the invitation form, its errors and the progress of its request. Edits go through one
 * generic action that names a field and its value, while the request switches `isLoading`. A
 * successful invitation puts everything back to the initial state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

export type Invitation = { name: string; email: string; message: string; checkBoxTerms: boolean };

export type SponsoredState = Invitation & {
  /**
   * Null if the last validation found nothing wrong.
   */
  error: FormError[] | null;
  isLoading: boolean;
  /** E-mail address of an invitation that may have arrived, although the app got no usable response. */
  unansweredEmail: string;
};

export const SponsoredTypes = actionTypes('CLEAR_DATA_SPONSORED', 'SET_LOADING_SPONSORED', 'SET_SPONSORED_STATE');

const initial: SponsoredState = {
  name: '',
  email: '',
  message: '',
  checkBoxTerms: false,
  error: null,
  isLoading: false,
  unansweredEmail: '',
};

export const setSponsoredState = createAction<Field<SponsoredState>>(SponsoredTypes.SET_SPONSORED_STATE);
export const setLoadingState = createAction<boolean>(SponsoredTypes.SET_LOADING_SPONSORED);
export const clearDataSponsored = createAction(SponsoredTypes.CLEAR_DATA_SPONSORED);

/**
 * `isLoading` isn't saved because no request survives a restart: a restored `true` would leave the
 * text fields locked with nothing to unlock them.
 */
export const SponsoredReducer = slice({
  key: 'SponsoredReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setSponsoredState, setField)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(clearDataSponsored, () => initial),
  ),
});
