import { useCallback, useLayoutEffect, useState } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetRatingResult } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingAnswers } from './RatingAnswers';

/** What the customer answered about a purchase in a shop. */
export function RatingShowResultScreen() {
  const dispatch = useAppDispatch();
  const onShow = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(onShow);
  const results = useAppSelector(({ RatingReducer }) => RatingReducer.dataRatingResult);
  const loading = useLoadOnFocus(useCallback(() => apiGetRatingResult(purchaseId), [purchaseId]));

  // Before anything is drawn: those about another purchase may still be there.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  return <RatingAnswers loading={loading} results={results} />;
}
