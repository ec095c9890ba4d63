/*
 * Holds the form for the customer's personal data: the typed values, the validation errors, the
 * loading flag and the backend's answer. Inputs write single fields through `setStateForm`, and
 * `apiPostRgpdForm` reads the whole slice, validates it and stores the result here. Values,
 * validation errors and responses have separate clearing actions, so one group can be emptied
 * without losing the others. `cleartRgpdState` resets them all.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import type { CampaignResponse, RequestFailure } from '../responses.rules';
import { clearRequestError } from './registerCode.state';

/**
 * A falsy `value` counts as no choice: `RGPDFormManager` then reports the island as not filled in.
 */
export type CampaignIsland = { value: Id; label: string };

export type RGPDFormState = {
  dni: string;
  phone: string;
  /** 0 or '' if none is chosen. */
  island: CampaignIsland | 0 | '';
  acceptedRpgd: boolean;
  formError: FormError[] | null;
  requestError: RequestFailure | null;
  success: CampaignResponse | null;
  isLoadingRgpd: boolean;
};

export const RGPDFormType = actionTypes(
  'SET_RGPD_FORM_STATE',
  'SET_RGPD_FORM_ERROR',
  'SET_RGPD_FORM_REQUEST_FAILED',
  'SET_SUCCESS_REQUEST',
  'CLEAR_RGPD_STATE',
  'CLEAR_RGPD_FROM_ERROR',
  'CLEAR_VALUES',
  'CLEAR_RGPD_RESPONSES',
);

/**
 * Here `island` starts as 0, whereas `clearValues` sets it to ''. Both are falsy and treated
 * alike, so test for truthiness and not for one of the two.
 */
const initial: RGPDFormState = {
  dni: '',
  phone: '',
  island: 0,
  acceptedRpgd: false,
  formError: null,
  requestError: null,
  success: null,
  isLoadingRgpd: false,
};

/**
 * Unlike `setCodeForm`, this leaves the validation errors in place while the customer edits a
 * field.
 */
export const setStateForm = createAction<Field<RGPDFormState>>(RGPDFormType.SET_RGPD_FORM_STATE);
/**
 * A plain function that builds a `setStateForm` action. It has no action type of its own, so a
 * reducer can't handle it as a separate case.
 */
export const setLoadingRgpd = (value: boolean) => setStateForm({ prop: 'isLoadingRgpd', value });
export const setRgpdFormError = createAction<FormError[]>(RGPDFormType.SET_RGPD_FORM_ERROR);
export const setRgpdRequestError = createAction<RequestFailure>(RGPDFormType.SET_RGPD_FORM_REQUEST_FAILED);
export const setRgpdSuccess = createAction<CampaignResponse>(RGPDFormType.SET_SUCCESS_REQUEST);
export const cleartRgpdState = createAction(RGPDFormType.CLEAR_RGPD_STATE);
export const clearRgpdFormError = createAction(RGPDFormType.CLEAR_RGPD_FROM_ERROR);
/** Clears the personal data, but not the errors. */
export const clearValues = createAction(RGPDFormType.CLEAR_VALUES);
/**
 * Dispatched once validation has passed, so an invalid attempt leaves the previous answer in the
 * state.
 */
export const clearRgpdResponses = createAction(RGPDFormType.CLEAR_RGPD_RESPONSES);

export const RGPDFormReducer = slice({
  key: 'RGPDFormReducer',
  owner: 'customer',
  saved: ['dni', 'phone', 'island', 'acceptedRpgd'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setStateForm, setField)
      .addCase(setRgpdFormError, (state, { payload }) => {
        state.formError = payload;
      })
      .addCase(setRgpdRequestError, (state, { payload }) => {
        state.requestError = payload;
      })
      .addCase(setRgpdSuccess, (state, { payload }) => {
        state.success = payload;
      })
      .addCase(clearRgpdFormError, (state) => {
        state.formError = null;
      })
      .addCase(clearRequestError, (state) => {
        // The action belongs to the slice of the raffle code, so a single dispatch empties the
        // request error of both forms. `success` stays as it is.
        state.requestError = null;
      })
      .addCase(clearValues, (state) => ({ ...state, dni: '', phone: '', island: '', acceptedRpgd: false }))
      .addCase(clearRgpdResponses, (state) => {
        state.requestError = null;
        state.success = null;
      })
      .addCase(cleartRgpdState, () => initial),
  ),
});
