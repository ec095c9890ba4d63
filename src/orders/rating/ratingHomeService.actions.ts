import { fetchQuery } from '@/api/fetchQuery';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type Result, withoutMessage } from '@/api/result';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { formRatingHomeService } from '@/ui/forms/rules/orders.rules';
import { getShippingRating, getShippingRatingResult, postShippingRating } from '../orders.endpoints';
import type { DeliveryToRate } from './delivery.rules';
import { type QuestionsAndAnswers, getJsonQuestionResults } from './questionnaire.rules';
import {
  ratingHomeServiceFailed,
  ratingHomeServiceResultSuccess,
  ratingHomeServiceSuccess,
  setStateRatingHomeService,
} from './ratingHomeService.state';
import { sendRating } from './sendRating';

const setLoading = (value: boolean) => setStateRatingHomeService({ prop: 'isLoading', value });

export const apiGetShippingRating = ({ id, isTicket }: DeliveryToRate) =>
  fetchAndStore(getShippingRating(id, isTicket), {
    busy: setLoading,
    succeeded: ratingHomeServiceSuccess,
    failed: () => ratingHomeServiceFailed(),
    hidesMessage: true,
  });

/** Fetches the customer's earlier answers about a delivery. */
export const apiGetShippingRatingResult =
  (delivery: DeliveryToRate): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const { id, isTicket } = delivery;
    const result = await dispatch(fetchQuery(getShippingRatingResult(id, isTicket), { busy: setLoading }));
    if (result.is === 'done') {
      dispatch(ratingHomeServiceResultSuccess(result.data, delivery));
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryView, rating: id }));
    }
    return withoutMessage(result);
  };

/** Sends the rating of a delivery, unless a required answer is missing. Returns true if the backend has saved it. */
export const apiPostShippingRating =
  (answers: QuestionsAndAnswers, { id, isTicket, purchase }: DeliveryToRate): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const missing = formRatingHomeService(answers);
    const isComplete = !missing.includes(true);
    dispatch(ratingHomeServiceFailed(isComplete ? null : missing));
    if (!isComplete) return false;
    const isSaved = await dispatch(
      sendRating({
        change: postShippingRating(id, isTicket, getJsonQuestionResults(answers)),
        busy: (value) => setStateRatingHomeService({ prop: 'isLoadingButton', value }),
        purchase,
        isRated: ({ shipping_review_done }) => Boolean(shipping_review_done),
      }),
    );
    if (isSaved) dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliveryRating, rating: id }));
    return isSaved;
  };
