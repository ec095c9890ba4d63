import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

export const CorrivelaTypes = actionTypes(
  'GET_CORRIEVLA_CHECK_SUCCESS',
  'GET_CORRIEVLA_CHECK_FAILED',
  'SET_CORRIVELA_STATE',
);

/** State of the restricted delivery mode: a store that delivers to some postal codes only. */
export type CorrivelaState = {
  validPostcode: boolean;
  /**
   * True while a dialog about restricted delivery, or about leaving the seasonal sale, is open. The app opens no second
   * one meanwhile.
   */
  isActiveAlert: boolean;
  isLoadingCorrivela: boolean;
};

const initial: CorrivelaState = { validPostcode: false, isActiveAlert: false, isLoadingCorrivela: false };

export const getCorrivelaCheckSuccess = createAction<{ valid_postcode?: boolean }>(
  CorrivelaTypes.GET_CORRIEVLA_CHECK_SUCCESS,
);
export const getCorrivelaCheckFailed = createAction(CorrivelaTypes.GET_CORRIEVLA_CHECK_FAILED);
export const setCorrivelaState = createAction<Field<CorrivelaState>>(CorrivelaTypes.SET_CORRIVELA_STATE);

export const CorrivelaReducer = slice({
  key: 'CorrivelaReducer',
  owner: 'device',
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getCorrivelaCheckSuccess, (state, { payload }) => {
        state.validPostcode = payload.valid_postcode ?? false;
      })
      .addCase(getCorrivelaCheckFailed, (state) => {
        state.validPostcode = false;
      })
      .addCase(setCorrivelaState, setField),
  ),
});
