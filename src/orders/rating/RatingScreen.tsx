import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Load, useLoad } from '@/api/useLoad';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { choosePurchase, loadPurchase } from '@/app/links/purchase';
import type { ScreenProps } from '@/app/router/scene';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { strings } from '@/ui/texts';
import type { RatingParams } from '../scenes';
import { apiGetRatingPurchase } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingPages } from './RatingPages';

/** Asks the customer how a purchase in a shop was: the one on show, or the one that a message names. */
export function RatingScreen({ idRating }: ScreenProps<RatingParams>) {
  const dispatch = useAppDispatch();
  const onShow = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(idRating || onShow);
  const hasQuestions = useAppSelector(({ RatingReducer }) => RatingReducer.dataRating.length > 0);
  const load: Load = useCallback(
    (onFailed, isAwaited) => async (dispatch) => {
      const hasAnswer = await dispatch(apiGetRatingPurchase(purchaseId, onFailed, isAwaited));
      // Of a purchase that can't be found, the customer reads once.
      if (!hasAnswer || !idRating || !isAwaited()) return;
      const purchase = { id: idRating, isTicket: true };
      dispatch(choosePurchase(purchase));
      await dispatch(loadPurchase(purchase));
    },
    [idRating, purchaseId],
  );
  const loading = useLoad(load);

  // Before anything is drawn: those about another purchase may still be there.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  useEffect(
    () => () => {
      Keyboard.dismiss();
      dispatch(clearDataRating());
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventPurchaseRatingRefused, rating: purchaseId }));
    },
    [dispatch, purchaseId],
  );
  if (!hasQuestions) return <NoContent {...loading} empty={strings('rating.noData')} />;
  return <RatingPages purchaseId={purchaseId} />;
}
