import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { NumberLike } from '@/catalog/product/product.state';
import type { FormError } from '@/ui/forms/formError';
import { initialRatingState, setAnswer, setQuestions, setResult } from './rating.rules';

export type RatingQuestion = {
  id?: Id;
  question?: string;
  allow_score?: boolean;
  allow_text_answer?: boolean;
  required_question?: boolean;
  employee_id?: Id;
  employee_name?: string;
  section_employee_image?: string;
  section_id?: Id;
  icon?: string;
  sort_order?: NumberLike;
};

/** An answer from an earlier rating. */
export type RatingResult = {
  question_text?: string;
  /** "0" if the customer gave no score. */
  rate?: string;
  comment?: string;
};

export type Questionnaire = { questions?: RatingQuestion[] };
export type RatingResults = { question_results?: RatingResult[] };

/** A new answer. `page` is the index of its question. */
export type QuestionAnswer = { page: number } & (
  | { prop: 'checkBoxRate'; value: NumberLike }
  | { prop: 'comments'; value: string }
);

/** Questions and answers. The first three lists have the same order; a missing answer is an empty string. */
export type RatingStateBase = {
  dataRating: RatingQuestion[];
  checkBoxRate: NumberLike[];
  comments: string[];
  dataRatingResult: RatingResult[];
  /** Identifies the purchase or delivery that `dataRatingResult` belongs to. */
  resultOf: string;
  isLoading: boolean;
  isLoadingButton: boolean;
};

export type RatingState = RatingStateBase & { error: FormError[] | null };

export const RatingTypes = actionTypes(
  'CLEAR_DATA_RATING',
  'RATING_DATA_SUCCESS',
  'RATING_DATA_FAILED',
  'RATING_RESULT_SUCCESS',
  'RATING_PURCHASE_FAILED',
  'SET_LOADING_RATING',
  'SET_RATING_STATE',
  'SET_RATING_ARRAY_STATE',
);

const initial: RatingState = { ...initialRatingState, error: null };

export const ratingDataSuccess = createAction<Questionnaire>(RatingTypes.RATING_DATA_SUCCESS);
export const ratingDataFailed = createAction(RatingTypes.RATING_DATA_FAILED);
export const ratingResultSuccess = createAction(
  RatingTypes.RATING_RESULT_SUCCESS,
  (payload: RatingResults, purchaseId: Id) => ({ payload, meta: String(purchaseId) }),
);
/** Stores the errors, or clears them if there are none. */
export const ratingPurchaseFailed = createAction<FormError[] | undefined>(RatingTypes.RATING_PURCHASE_FAILED);
export const setLoadingState = createAction(
  RatingTypes.SET_LOADING_RATING,
  (prop: 'isLoading' | 'isLoadingButton', value: boolean) => ({ payload: { prop, value } }),
);
export const setStateRating = createAction<Field<RatingState>>(RatingTypes.SET_RATING_STATE);
/** Stores the answer to one question. */
export const setStateRatingArray = createAction<QuestionAnswer>(RatingTypes.SET_RATING_ARRAY_STATE);
export const clearDataRating = createAction(RatingTypes.CLEAR_DATA_RATING);

export const RatingReducer = slice({
  key: 'RatingReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'isLoadingButton'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(ratingDataSuccess, (state, { payload }) => setQuestions(state, payload))
      .addCase(ratingDataFailed, (state) => {
        state.error = null;
      })
      .addCase(ratingResultSuccess, (state, { payload, meta }) => setResult(state, payload, meta))
      .addCase(ratingPurchaseFailed, (state, { payload = null }) => {
        state.error = payload;
      })
      .addCase(setLoadingState, setField)
      .addCase(setStateRating, setField)
      .addCase(setStateRatingArray, (state, { payload }) => setAnswer(state, payload))
      .addCase(clearDataRating, () => initial),
  ),
});
