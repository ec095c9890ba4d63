/*
 * Loads the answers about one delivery through useLoadOnFocus and shows them from the store.
 */
import { useCallback } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import type { RatingHomeServiceResultParams } from '../scenes';
import { getDeliveryKey } from './delivery.rules';
import { apiGetShippingRatingResult } from './ratingHomeService.actions';
import { RatingAnswerList } from './RatingAnswerList';

/** The customer's rating of a delivery. */
export function RatingHomeServiceResultScreen({ delivery }: ScreenProps<RatingHomeServiceResultParams>) {
  const { dataRatingResult, resultOf } = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer);
  // The callback changes only with the delivery, not with each render.
  const loading = useLoadOnFocus(useCallback(() => apiGetShippingRatingResult(delivery), [delivery]));
  // The store holds the answers about one delivery at a time, and resultOf says which. Answers
  // about another one are replaced with an empty list.
  return <RatingAnswerList loading={loading} results={resultOf === getDeliveryKey(delivery) ? dataRatingResult : []} />;
}
