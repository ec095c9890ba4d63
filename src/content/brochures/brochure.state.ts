import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export type PublitasBrochure = { public_url: string; title: string; cover_url: string };
export type PublitasBrochuresResponse = { brochures: PublitasBrochure[] };

/** Lists of islands in the configuration: one for PDF brochures, one for the widget of another company. */
export type IslandListKey = 'salesData' | 'tiendeoSalesData';

export type BrochureState = {
  /** Number of the chosen island in its list, or 0. */
  idSelect: number;
  /** The list that contains the chosen island. Needed because the configuration can switch to the other list. */
  islandList: IslandListKey;
  isLoadingPublitasBrochures: boolean;
  publitasBrouchures: PublitasBrochuresResponse;
  error: { message?: string } | null;
  /** The open hosted brochure. `view` is its URL. */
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
/** Stores the list. Closes the open brochure if it isn't listed any more. */
export const getPublitasBrochureSuccess = createAction<PublitasBrochuresResponse>(
  BrochureTypes.GET_PUBLITAS_BROCHURE_SUCCESS,
);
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
        const { view } = state.currentPublitasBrochure;
        if (view && !payload.brochures.some(({ public_url }) => public_url === view))
          state.currentPublitasBrochure = initial.currentPublitasBrochure;
      })
      .addCase(getPublitasBrochureFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(clearError, (state) => {
        state.error = null;
      }),
  ),
});
