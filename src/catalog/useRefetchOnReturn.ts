import { useEffect, useEffectEvent, useRef } from 'react';
import { type Result, isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type AppThunk, useAppDispatch } from '@/app/store';
import { refetchOpenProduct } from './product/product.actions';

/** Products count as current for this time, in milliseconds. Most prices and offers change once a day. */
const MAX_AGE = 30 * 60_000;

/**
 * Refetches a page's products in the background when the customer returns to the page, or to the app, after some time.
 * `refetch` keeps what the customer has chosen, and shows no error. After a failure, it is repeated later.
 */
export function useRefetchOnReturn(refetch: () => AppThunk<Promise<Result<unknown>>>): void {
  const dispatch = useAppDispatch();
  const isVisible = useIsVisible();
  const fetchedAt = useRef<number>(undefined);
  const createRefetch = useEffectEvent(refetch);

  useEffect(() => {
    fetchedAt.current ??= Date.now();
    if (!isVisible || Date.now() - fetchedAt.current < MAX_AGE) return undefined;
    let isOver = false;
    /** Returns false if it should be repeated. */
    const refetchIfVisible = async () => {
      if (isOver) return true;
      const result = await dispatch(createRefetch());
      if (result.is === 'done') fetchedAt.current = Date.now();
      if (isOver) dispatch(refetchOpenProduct());
      // Don't replace the retries of a later visit.
      return isOver || !isFailed(result);
    };
    void refetchIfVisible().then((isDone) => {
      if (!isDone) void dispatch(retryLater('products', () => refetchIfVisible()));
    });
    return () => {
      isOver = true;
    };
  }, [dispatch, isVisible]);
}
