import { useCallback, useEffect, useLayoutEffect } from 'react';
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
import { apiGetRatingPurchase } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingPages } from './RatingPages';

/** Fetches the questions. Also selects and loads the purchase, unless the customer comes from its screen. */
const loadQuestions =
  (id: Id): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const purchase = { id, isTicket: true };
    const isSelected = isSameId(getState().DigitalTicketReducer.selectShop?.entity_id, id);
    if (!isSelected) dispatch(choosePurchase(purchase));
    const questions = await dispatch(apiGetRatingPurchase(id));
    if (!isSelected && questions.is === 'done') await dispatch(loadPurchase(purchase));
    return questions;
  };

/** Questions about a purchase in a shop. */
export function RatingScreen({ idRating: purchaseId = '' }: ScreenProps<RatingParams>) {
  const dispatch = useAppDispatch();
  const hasQuestions = useAppSelector(({ RatingReducer }) => RatingReducer.dataRating.length > 0);
  const loading = useLoad(useCallback(() => loadQuestions(purchaseId), [purchaseId]));

  // Clear the questions about another purchase before they become visible.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  useEffect(
    () => () => {
      Keyboard.dismiss();
      dispatch(clearDataRating());
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRatingRefused, rating: purchaseId }));
    },
    [dispatch, purchaseId],
  );
  if (!hasQuestions) return <LoadStatus {...loading} empty={strings('rating.noData')} />;
  return <RatingPages purchaseId={purchaseId} />;
}
