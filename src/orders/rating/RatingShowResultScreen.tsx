import { useCallback, useState } from 'react';
import { isSameId } from '@/api/parser';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { apiGetRatingResult } from './rating.actions';
import { RatingAnswerList } from './RatingAnswerList';

/** The customer's rating of a purchase in a shop. */
export function RatingShowResultScreen() {
  const selectedId = useAppSelector(({ DigitalTicketReducer }) => DigitalTicketReducer.selectShop?.entity_id ?? '');
  const [purchaseId] = useState(selectedId);
  const { dataRatingResult, resultOf } = useAppSelector(({ RatingReducer }) => RatingReducer);
  const loading = useLoadOnFocus(useCallback(() => apiGetRatingResult(purchaseId), [purchaseId]));
  return <RatingAnswerList loading={loading} results={isSameId(resultOf, purchaseId) ? dataRatingResult : []} />;
}
