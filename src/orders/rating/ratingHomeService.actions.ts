import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getShippingRating, getShippingRatingResult, postShippingRating } from '@/api/orders.endpoints';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { formRatingHomeService } from '@/ui/forms/rules/orders.rules';
import { type Delivery, deliveryOf } from './delivery.rules';
import { type Answers, getJsonQuestionResults } from './questionnaire.rules';
import {
  ratingHomeServiceFailed,
  ratingHomeServiceResultSuccess,
  ratingHomeServiceSuccess,
  setStateRatingHomeService,
} from './ratingHomeService.state';
import { sendOpinion } from './sendOpinion';

const setLoading = (value: boolean) => setStateRatingHomeService({ prop: 'isLoading', value });

/** Loads the questionnaire about a delivery. Once nobody waits for it, it counts for nothing. */
export const apiGetShippingRating =
  ({ id, isTicket }: Delivery, onFailed: OnFailed, isAwaited: () => boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getShippingRating(id, isTicket, onError, onSuccess), {
        busy: setLoading,
        onSuccess: (questionnaire) => {
          if (isAwaited()) dispatch(ratingHomeServiceSuccess(questionnaire));
        },
        onFailed: (why) => {
          dispatch(ratingHomeServiceFailed());
          onFailed(why);
        },
      }),
    );

/** Loads what the customer answered about a delivery. */
export const apiGetShippingRatingResult =
  ({ id, isTicket }: Delivery, onFailed: OnFailed, isAwaited: () => boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getShippingRatingResult(id, isTicket, onError, onSuccess), {
        busy: setLoading,
        onSuccess: (results) => {
          if (!isAwaited()) return;
          dispatch(ratingHomeServiceResultSuccess(results));
          dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryView, rating: id }));
        },
        onFailed,
      }),
    );

/** Sends nothing while an answer is missing. Resolves to whether the backend has the customer's opinion. */
export const apiPostShippingRating =
  (answers: Answers, { id, isTicket, purchase }: Delivery): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const missing = formRatingHomeService(answers);
    const isComplete = !missing.includes(true);
    dispatch(ratingHomeServiceFailed(isComplete ? null : missing));
    if (!isComplete) return false;
    const results = getJsonQuestionResults(answers);
    return dispatch(
      sendOpinion({
        send: (onError, onSuccess) => postShippingRating(id, isTicket, results, onError, onSuccess),
        busy: (value) => setStateRatingHomeService({ prop: 'isLoadingButton', value }),
        onTaken: () =>
          void dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryRating, rating: id })),
        purchase,
        isKnown: (onShow) => deliveryOf(onShow)?.id === id && Boolean(onShow?.shipping_review_done),
      }),
    );
  };
