import { useCallback, useLayoutEffect, useState } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetRatingResult } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingAnswers } from './RatingAnswers';

/** The customer's rating of a purchase in a shop. */
export function RatingShowResultScreen() {
  const dispatch = useAppDispatch();
  const onShow = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(onShow);
  const results = useAppSelector(({ RatingReducer }) => RatingReducer.dataRatingResult);
  const loading = useLoadOnFocus(useCallback(() => apiGetRatingResult(purchaseId), [purchaseId]));

  // Clear the answers about another purchase before the first render.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  return <RatingAnswers loading={loading} results={results} />;
}
