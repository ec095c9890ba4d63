import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type PublitasBrochure = { public_url: string; title: string; cover_url: string };
export type PublitasBrochures = { brochures: PublitasBrochure[] };

/** The islands that have PDF brochures, and those for which the provider's widget shows one. */
export type IslandList = 'salesData' | 'tiendeoSalesData';

export type BrochureState = {
  /** The chosen island's row; 0 when none is chosen. */
  idSelect: number;
  /** The list in which that row stands: the configuration may have selected another since. */
  islandList: IslandList;
  isLoadingPublitasBrochures: boolean;
  publitasBrouchures: PublitasBrochures;
  error: { message?: string } | null;
  /** The brochure that is open: `view` is its address. */
  currentPublitasBrochure: { view: string; title: string };
};

export const BrochureTypes = actionTypes(
  'SET_BROCHURE_STATE',
  'SET_PUBLITAS_BROCHURES_IS_LOADING',
  'GET_PUBLITAS_BROCHURE_SUCCESS',
  'GET_PUBLITAS_BROCHURE_FAILED',
  'CLEAR_PUBLITAS_ERROR',
);

const initial: BrochureState = {
  idSelect: 0,
  islandList: 'salesData',
  isLoadingPublitasBrochures: false,
  publitasBrouchures: { brochures: [] },
  error: null,
  currentPublitasBrochure: { view: '', title: '' },
};

export const setBrochureState = createAction<Field<BrochureState>>(BrochureTypes.SET_BROCHURE_STATE);
export const setIsLoadingBrochures = createAction<boolean>(BrochureTypes.SET_PUBLITAS_BROCHURES_IS_LOADING);
export const getPublitasBrochureSuccess = createAction<PublitasBrochures>(BrochureTypes.GET_PUBLITAS_BROCHURE_SUCCESS);
export const getPublitasBrochureFailed = createAction<{ message?: string }>(BrochureTypes.GET_PUBLITAS_BROCHURE_FAILED);
export const clearError = createAction(BrochureTypes.CLEAR_PUBLITAS_ERROR);

export const BrochureReducer = slice({
  key: 'BrochureReducer',
  owner: 'device',
  unsaved: ['isLoadingPublitasBrochures'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setBrochureState, setField)
      .addCase(setIsLoadingBrochures, (state, { payload }) => {
        state.isLoadingPublitasBrochures = payload;
      })
      .addCase(getPublitasBrochureSuccess, (state, { payload }) => {
        state.publitasBrouchures = payload;
      })
      .addCase(getPublitasBrochureFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(clearError, (state) => {
        state.error = null;
      }),
  ),
});
