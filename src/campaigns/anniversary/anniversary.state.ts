import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

export type AnniversaryState = {
  /** The typed code, in upper case. */
  anniversaryRascaCode: string;
  isLoadingPostAnniversaryRasca: boolean;
  /** Errors of the form for personal data. */
  error: FormError[];
  /** Errors of the code. */
  errorRasca: FormError[];
};

export const AnniversaryTypes = actionTypes(
  'CLEAR_DATA_ANNIVERSARY',
  'CLEAR_DATA_FORM_ANNIVERSARY',
  'SET_ANNIVERSARY_STATE',
  'POST_ANNIVERSARY_RASCA_SUCCESS',
  'POST_ANNIVERSARY_RASCA_FAILED',
);

const initial: AnniversaryState = {
  anniversaryRascaCode: '',
  isLoadingPostAnniversaryRasca: false,
  error: [],
  errorRasca: [],
};

export const setAnniversaryState = createAction<Field<AnniversaryState>>(AnniversaryTypes.SET_ANNIVERSARY_STATE);
export const clearDataAnniversary = createAction(AnniversaryTypes.CLEAR_DATA_ANNIVERSARY);
/** Clears the errors of the form for personal data. */
export const clearDataFormAnniversary = createAction(AnniversaryTypes.CLEAR_DATA_FORM_ANNIVERSARY);

export const AnniversaryReducer = slice({
  key: 'AnniversaryReducer',
  owner: 'customer',
  unsaved: ['isLoadingPostAnniversaryRasca'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setAnniversaryState, setField)
      .addCase(clearDataFormAnniversary, (state) => {
        state.error = [];
      })
      .addCase(clearDataAnniversary, () => initial),
  ),
});
