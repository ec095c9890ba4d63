import { useEffect, useState } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import type { LoadFailure } from './parser';
import { type LoadResults, firstFailure } from './result';
import { showBackendMessage } from './showError';

/** Creates an action that loads a screen's data. Its results tell `useLoad` whether a request has failed. */
export type Load = () => AppThunk<Promise<LoadResults>>;

/**
 * Loads a screen's data when it opens, when `load` changes, and when the customer retries:
 * `const loading = useLoad(apiGetPromotion)`. Pass the result to `<LoadStatus {...loading} empty="…" />`. If the
 * backend has sent an error message for customers, a dialog shows it, too.
 */
export function useLoad(load: Load) {
  const dispatch = useAppDispatch();
  const [attempt, setAttempt] = useState(1);
  const [finished, setFinished] = useState<{ attempt: number; load: Load; failure: LoadFailure | false }>();

  useEffect(() => {
    let isCurrent = true;
    void dispatch(load()).then((results) => {
      if (!isCurrent) return;
      const failed = firstFailure(results);
      if (failed) showBackendMessage(failed);
      setFinished({ attempt, load, failure: failed?.is ?? false });
    });
    return () => {
      isCurrent = false;
    };
  }, [attempt, dispatch, load]);

  const isLoading = finished?.attempt !== attempt || finished.load !== load;
  return { isLoading, failure: !isLoading && finished.failure, onRetry: () => setAttempt((last) => last + 1) };
}
