import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import type { Id } from '@/api/parser';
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

/** Fetches the questions. Also selects and loads the purchase if a push message has opened the screen. */
const loadQuestions =
  (id: Id, isFromPush: boolean): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const purchase = { id, isTicket: true };
    if (isFromPush) dispatch(choosePurchase(purchase));
    const questions = await dispatch(apiGetRatingPurchase(id));
    if (isFromPush && questions.is === 'done') await dispatch(loadPurchase(purchase));
    return questions;
  };

/** Questions about a purchase in a shop: the selected one, or the one that a push message contains. */
export function RatingScreen({ idRating }: ScreenProps<RatingParams>) {
  const dispatch = useAppDispatch();
  const selectedId = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(idRating || selectedId);
  const hasQuestions = useAppSelector(({ RatingReducer }) => RatingReducer.dataRating.length > 0);
  const loading = useLoad(useCallback(() => loadQuestions(purchaseId, Boolean(idRating)), [idRating, purchaseId]));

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
