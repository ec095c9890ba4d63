import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { initialRatingState, setAnswer, setQuestions, setResult } from './rating.rules';
import { type DeliveryToRate, getDeliveryKey } from './delivery.rules';
import type { QuestionAnswer, Questionnaire, RatingStateBase, RatingResults } from './rating.state';

export type RatingHomeServiceState = RatingStateBase & {
  /** One flag per question: true if a required answer is missing. */
  error: boolean[] | null;
};

export const RatingHomeServiceTypes = actionTypes(
  'CLEAR_DATA_RATING_HOME_SERVICE',
  'RATING_HOME_SERVICE_SUCCESS',
  'RATING_HOME_SERVICE_FAILED',
  'RATING_HOME_SERVICE_RESULT_SUCCESS',
  'SET_RATING_HOME_SERVICE_STATE',
  'SET_RATING_ARRAY_HOME_SERVICE_STATE',
);

const initial: RatingHomeServiceState = { ...initialRatingState, error: null };

export const ratingHomeServiceSuccess = createAction<Questionnaire>(RatingHomeServiceTypes.RATING_HOME_SERVICE_SUCCESS);
/** Stores which questions lack a required answer. Null clears the error. */
export const ratingHomeServiceFailed = createAction<boolean[] | null | undefined>(
  RatingHomeServiceTypes.RATING_HOME_SERVICE_FAILED,
);
export const ratingHomeServiceResultSuccess = createAction(
  RatingHomeServiceTypes.RATING_HOME_SERVICE_RESULT_SUCCESS,
  (payload: RatingResults, delivery: DeliveryToRate) => ({ payload, meta: getDeliveryKey(delivery) }),
);
export const setStateRatingHomeService = createAction<Field<RatingHomeServiceState>>(
  RatingHomeServiceTypes.SET_RATING_HOME_SERVICE_STATE,
);
/** Stores the answer to one question. */
export const setStateRatingHomeServiceArray = createAction<QuestionAnswer>(
  RatingHomeServiceTypes.SET_RATING_ARRAY_HOME_SERVICE_STATE,
);
export const clearDataRatingHomeService = createAction(RatingHomeServiceTypes.CLEAR_DATA_RATING_HOME_SERVICE);

export const RatingHomeServiceReducer = slice({
  key: 'RatingHomeServiceReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'isLoadingButton'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(ratingHomeServiceSuccess, (state, { payload }) => setQuestions(state, payload))
      .addCase(ratingHomeServiceFailed, (state, { payload = null }) => {
        state.error = payload;
      })
      .addCase(ratingHomeServiceResultSuccess, (state, { payload, meta }) => setResult(state, payload, meta))
      .addCase(setStateRatingHomeService, setField)
      .addCase(setStateRatingHomeServiceArray, (state, { payload }) => setAnswer(state, payload))
      .addCase(clearDataRatingHomeService, () => initial),
  ),
});
