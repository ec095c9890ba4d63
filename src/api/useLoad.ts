import { useEffect, useState } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import type { LoadFailure, OnFailed } from './answer';
import { failedIn } from './result';
import { tellWords } from './tell';

/**
 * What a screen has loaded. Once it has closed, or shows something else, the answer is no longer awaited: another screen
 * may show its own in the same place.
 */
export type Load = (onFailed: OnFailed, isAwaited: () => boolean) => AppThunk<Promise<unknown>>;

/**
 * Loads what a screen shows, when it opens and each time that the customer tries again:
 * `const loading = useLoad(apiGetPromotion)`, and `<NoContent {...loading} empty="…" />` while there is nothing to show.
 */
export function useLoad(load: Load) {
  const dispatch = useAppDispatch();
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; of: Load; failure: LoadFailure | false }>();

  useEffect(() => {
    let isAwaited = true;
    let failure: LoadFailure | false = false;
    const onFailed: OnFailed = (why) => {
      failure = why;
    };
    void dispatch(load(onFailed, () => isAwaited)).then((results) => {
      if (!isAwaited) return;
      const failed = failedIn(results);
      if (failed) tellWords(failed);
      setEnded({ attempt, of: load, failure: failure || failed?.is || false });
    });
    return () => {
      isAwaited = false;
    };
  }, [attempt, dispatch, load]);

  const isLoading = ended?.attempt !== attempt || ended.of !== load;
  return { isLoading, failure: !isLoading && ended.failure, onRetry: () => setAttempt((last) => last + 1) };
}
