import { useEffect, useState } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import type { LoadFailure, OnFailed } from './answer';

/**
 * Loads what a screen shows, when it opens and each time that the customer tries again:
 * `const loading = useLoad(apiGetPromotion)`, and `<NoContent {...loading} empty="…" />` while there is nothing to show.
 */
export function useLoad(load: (onFailed: OnFailed) => AppThunk<Promise<unknown>>) {
  const dispatch = useAppDispatch();
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; failure: LoadFailure | false }>();

  useEffect(() => {
    let failure: LoadFailure | false = false;
    void dispatch(load((why) => (failure = why))).then(() => setEnded({ attempt, failure }));
  }, [attempt, dispatch, load]);

  const isLoading = ended?.attempt !== attempt;
  return { isLoading, failure: !isLoading && ended.failure, onRetry: () => setAttempt(attempt + 1) };
}
