import { useCallback, useLayoutEffect } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetShippingRatingResult } from './ratingHomeService.actions';
import { clearDataRatingHomeService } from './ratingHomeService.state';
import { RatingAnswers } from './RatingAnswers';
import { useDelivery } from './useDelivery';

const nothing = async () => undefined;

/** The customer's rating of a delivery. */
export function RatingHomeServiceResultScreen() {
  const dispatch = useAppDispatch();
  const delivery = useDelivery();
  const results = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.dataRatingResult);
  const loading = useLoadOnFocus(
    useCallback(() => (delivery ? apiGetShippingRatingResult(delivery) : nothing), [delivery]),
  );

  // Clear the answers about another delivery before the first render.
  useLayoutEffect(() => void dispatch(clearDataRatingHomeService()), [dispatch]);
  return <RatingAnswers loading={loading} results={results} />;
}
