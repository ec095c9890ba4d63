import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getRatingPurchase, getRatingResult, postRatingPurchase } from '@/api/orders.endpoints';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { type Purchase, updateSelectShopRated } from '../tickets/digitalTicket.state';
import { type Answers, formRatingPurchase, getJsonQuestionResults } from './questionnaire.rules';
import {
  ratingDataFailed,
  ratingDataSuccess,
  ratingPurchaseFailed,
  ratingResultSuccess,
  setLoadingState,
} from './rating.state';
import { sendOpinion } from './sendOpinion';

const setLoading = (value: boolean) => setLoadingState('isLoading', value);

/** Loads the questionnaire about a purchase in a shop. Once nobody waits for it, it counts for nothing. */
export const apiGetRatingPurchase =
  (purchaseId: string, onFailed: OnFailed, isAwaited: () => boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getRatingPurchase(purchaseId, onError, onSuccess), {
        busy: setLoading,
        onSuccess: (questionnaire) => {
          if (isAwaited()) dispatch(ratingDataSuccess(questionnaire));
        },
        onFailed: (why) => {
          dispatch(ratingDataFailed());
          onFailed(why);
        },
      }),
    );

/** Loads what the customer answered about a purchase in a shop. */
export const apiGetRatingResult =
  (purchaseId: string, onFailed: OnFailed, isAwaited: () => boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getRatingResult(purchaseId, onError, onSuccess), {
        busy: setLoading,
        onSuccess: (results) => {
          if (!isAwaited()) return;
          dispatch(ratingResultSuccess(results));
          dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRatingView, rating: purchaseId }));
        },
        onFailed,
      }),
    );

/** Notes whether the question on a page still needs its answer, and says it. */
export const checkErrorFormRating =
  (answers: Answers, page: number): AppThunk<boolean> =>
  (dispatch) => {
    const errors = formRatingPurchase(answers, page);
    dispatch(ratingPurchaseFailed(errors ?? undefined));
    return errors !== null;
  };

/** Resolves to whether the backend has the customer's opinion. */
export const apiPostRatingPurchase =
  (answers: Answers, purchaseId: string): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const isIt = (purchase: Purchase | null) => purchase?.entity_id === purchaseId;
    const results = getJsonQuestionResults(answers);
    return dispatch(
      sendOpinion({
        send: (onError, onSuccess) => postRatingPurchase(purchaseId, results, onError, onSuccess),
        busy: (value) => setLoadingState('isLoadingButton', value),
        onTaken: () => {
          if (isIt(getState().DigitalTicketReducer.selectShop)) dispatch(updateSelectShopRated());
          dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRating, rating: purchaseId }));
        },
        purchase: { id: purchaseId, isTicket: true },
        isKnown: (onShow) => isIt(onShow) && Boolean(onShow?.is_rated),
      }),
    );
  };
