import { useEffect, useState } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import type { LoadFailure } from './parser';
import { type Loaded, failedIn } from './result';
import { showBackendMessage } from './showError';

/** What a screen loads; what became of it says whether there is something to show. */
export type Load = () => AppThunk<Promise<Loaded>>;

/**
 * Loads what a screen shows, when it opens and each time that the customer tries again:
 * `const loading = useLoad(apiGetPromotion)`, and `<LoadStatus {...loading} empty="…" />` while there is nothing to show.
 */
export function useLoad(load: Load) {
  const dispatch = useAppDispatch();
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; of: Load; failure: LoadFailure | false }>();

  useEffect(() => {
    let isAwaited = true;
    void dispatch(load()).then((loaded) => {
      if (!isAwaited) return;
      const failed = failedIn(loaded);
      if (failed) showBackendMessage(failed);
      setEnded({ attempt, of: load, failure: failed?.is ?? false });
    });
    return () => {
      isAwaited = false;
    };
  }, [attempt, dispatch, load]);

  const isLoading = ended?.attempt !== attempt || ended.of !== load;
  return { isLoading, failure: !isLoading && ended.failure, onRetry: () => setAttempt((last) => last + 1) };
}
