import { useCallback, useLayoutEffect } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetShippingRatingResult } from './ratingHomeService.actions';
import { clearDataRatingHomeService } from './ratingHomeService.state';
import { RatingAnswerList } from './RatingAnswerList';
import { useDeliveryToRate } from './useDeliveryToRate';

const loadNothing = async () => undefined;

/** The customer's rating of a delivery. */
export function RatingHomeServiceResultScreen() {
  const dispatch = useAppDispatch();
  const delivery = useDeliveryToRate();
  const results = useAppSelector(({ RatingHomeServiceReducer }) => RatingHomeServiceReducer.dataRatingResult);
  const loading = useLoadOnFocus(
    useCallback(() => (delivery ? apiGetShippingRatingResult(delivery) : loadNothing), [delivery]),
  );

  // Clear the answers about another delivery before they become visible.
  useLayoutEffect(() => void dispatch(clearDataRatingHomeService()), [dispatch]);
  return <RatingAnswerList loading={loading} results={results} />;
}
