/*
 * Shows the questions about a purchase, or the earlier answers if it has been rated. One thunk
 * does the fetching and leaves its results in the store, from which the screen picks the answers,
 * the pages or the load status. What was loaded is cleared on opening and again on leaving, so
 * that one purchase never starts with the questions about another.
 */
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import type { Result } from '@/api/result';
import { useLoad } from '@/api/useLoad';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { choosePurchase, loadPurchase } from '@/app/links/purchase';
import type { ScreenProps } from '@/app/router/scene';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import type { RatingParams } from '../scenes';
import { apiGetRatingPurchase, apiGetRatingResult } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingAnswerList } from './RatingAnswerList';
import { RatingPages } from './RatingPages';

/**
 * Fetches the questions. Also selects and loads the purchase, unless the customer comes from its screen. If it is already
 * rated, fetches the earlier answers, too.
 */
const loadQuestions =
  (id: Id): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const purchase = { id, isTicket: true };
    // Reads the store anew on each call, as the selection changes while the thunk waits. Another
    // purchase counts as none, so its is_rated is never used.
    const getSelected = () => {
      const { selectShop } = getState().DigitalTicketReducer;
      return isSameId(selectShop?.entity_id, id) ? selectShop : undefined;
    };
    // Remembered before choosePurchase changes the selection, because the decision to load the
    // details below depends on the state at the start.
    const isSelected = getSelected() !== undefined;
    if (!isSelected) dispatch(choosePurchase(purchase));
    const questions = await dispatch(apiGetRatingPurchase(id));
    // The details are requested only if the questions arrived. For an unknown purchase the failure
    // of the questions is returned without a second request.
    if (!isSelected && questions.is === 'done') await dispatch(loadPurchase(purchase));
    return getSelected()?.is_rated ? dispatch(apiGetRatingResult(id)) : questions;
  };

/** Questions about a purchase in a shop. If the customer has already rated it, shows the earlier answers instead. */
export function RatingScreen({ idRating }: ScreenProps<RatingParams>) {
  const dispatch = useAppDispatch();
  // Keeps the id of the first render. The selection may change while the screen is open, and
  // following it would restart the load for another purchase. An id from the route takes
  // precedence.
  const [selectedId] = useState(
    useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id),
  );
  const purchaseId = idRating || selectedId || '';
  const hasQuestions = useAppSelector(({ RatingReducer }) => RatingReducer.dataRating.length > 0);
  // Undefined means that there are no answers about this purchase, whereas an empty array still
  // opens the list.
  const answers = useAppSelector(({ RatingReducer: { dataRatingResult, resultOf } }) =>
    purchaseId && isSameId(resultOf, purchaseId) ? dataRatingResult : undefined,
  );
  const loading = useLoad(useCallback(() => loadQuestions(purchaseId), [purchaseId]));

  // Clear the questions about another purchase before they become visible.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  // The cleanup holds the purchaseId of its own render, so the event names the purchase that was
  // being left even if the id has changed.
  useEffect(
    () => () => {
      Keyboard.dismiss();
      dispatch(clearDataRating());
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRatingRefused, rating: purchaseId }));
    },
    [dispatch, purchaseId],
  );
  // Answers come first because the questions are in the store, too, when a rated purchase has been
  // loaded.
  if (answers) return <RatingAnswerList loading={loading} results={answers} />;
  // The questions arrive before it is known whether the purchase is rated. Waiting for the whole
  // load keeps the form from appearing briefly and then giving way to the answers.
  if (hasQuestions && !loading.isLoading && !loading.failure) return <RatingPages purchaseId={purchaseId} />;
  return <LoadStatus {...loading} empty={strings('rating.noData')} />;
}
