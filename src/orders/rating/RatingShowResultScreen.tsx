import { useCallback, useLayoutEffect, useState } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetRatingResult } from './rating.actions';
import { clearDataRating } from './rating.state';
import { RatingAnswerList } from './RatingAnswerList';

/** The customer's rating of a purchase in a shop. */
export function RatingShowResultScreen() {
  const dispatch = useAppDispatch();
  const selectedId = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(selectedId);
  const results = useAppSelector(({ RatingReducer }) => RatingReducer.dataRatingResult);
  const loading = useLoadOnFocus(useCallback(() => apiGetRatingResult(purchaseId), [purchaseId]));

  // Clear the answers about another purchase before they become visible.
  useLayoutEffect(() => void dispatch(clearDataRating()), [dispatch]);
  return <RatingAnswerList loading={loading} results={results} />;
}
