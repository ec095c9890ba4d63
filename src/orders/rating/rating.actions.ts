import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type Result, withoutMessage } from '@/api/result';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { getRatingPurchase, getRatingResult, postRatingPurchase } from '../orders.endpoints';
import { updateSelectShopRated } from '../tickets/digitalTicket.state';
import { type QuestionsAndAnswers, formRatingPurchase, getJsonQuestionResults } from './questionnaire.rules';
import {
  ratingDataFailed,
  ratingDataSuccess,
  ratingPurchaseFailed,
  ratingResultSuccess,
  setLoadingState,
} from './rating.state';
import { sendRating } from './sendRating';

const setLoading = (value: boolean) => setLoadingState('isLoading', value);

export const apiGetRatingPurchase = (purchaseId: Id) =>
  fetchAndStore(getRatingPurchase(purchaseId), {
    busy: setLoading,
    succeeded: ratingDataSuccess,
    failed: () => ratingDataFailed(),
    hidesMessage: true,
  });

/** Fetches the customer's earlier answers about a purchase in a shop. */
export const apiGetRatingResult =
  (purchaseId: Id): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getRatingResult(purchaseId), { busy: setLoading }));
    if (result.is === 'done') {
      dispatch(ratingResultSuccess(result.data, purchaseId));
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRatingView, rating: purchaseId }));
    }
    return withoutMessage(result);
  };

/** Validates the answer on a page and stores the error. Returns true if there is one. */
export const checkErrorFormRating =
  (answers: QuestionsAndAnswers, page: number): AppThunk<boolean> =>
  (dispatch) => {
    const errors = formRatingPurchase(answers, page);
    dispatch(ratingPurchaseFailed(errors ?? undefined));
    return errors !== null;
  };

/** Sends the rating of a purchase in a shop. Returns true if the backend has saved it. */
export const apiPostRatingPurchase =
  (answers: QuestionsAndAnswers, purchaseId: Id): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isSaved = await dispatch(
      sendRating({
        change: postRatingPurchase(purchaseId, getJsonQuestionResults(answers)),
        busy: (value) => setLoadingState('isLoadingButton', value),
        purchase: { id: purchaseId, isTicket: true },
        isRated: ({ is_rated }) => Boolean(is_rated),
      }),
    );
    if (!isSaved) return false;
    if (isSameId(getState().DigitalTicketReducer.selectShop?.entity_id, purchaseId)) dispatch(updateSelectShopRated());
    dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRating, rating: purchaseId }));
    return true;
  };
