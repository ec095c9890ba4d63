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
  const [ended, setEnded] = useState<{ attempt: number; of: typeof load; failure: LoadFailure | false }>();

  useEffect(() => {
    let isAwaited = true;
    let failure: LoadFailure | false = false;
    void dispatch(load((why) => (failure = why))).then(() => isAwaited && setEnded({ attempt, of: load, failure }));
    return () => {
      isAwaited = false;
    };
  }, [attempt, dispatch, load]);

  const isLoading = ended?.attempt !== attempt || ended.of !== load;
  return { isLoading, failure: !isLoading && ended.failure, onRetry: () => setAttempt((last) => last + 1) };
}
