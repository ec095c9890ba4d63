import { useEffect, useEffectEvent, useState } from 'react';
import { useIsVisible } from '@/app/router/useIsVisible';
import type { Load, useLoad } from './useLoad';
import { useLoadOnFocus } from './useLoadOnFocus';

/**
 * `useLoadOnFocus` for what changes by itself: it also loads anew so many milliseconds after each answer. While the
 * customer looks at another scene, or at another app, nothing is asked. What it does by itself isn't seen until it has
 * ended: the page stands still.
 */
export function usePolledLoad(load: Load, period: number): ReturnType<typeof useLoad> {
  const { isLoading, failure, onRetry } = useLoadOnFocus(load);
  const [isAwaited, setIsAwaited] = useState(true);
  const [lastFailure, setLastFailure] = useState(failure);
  if (!isLoading && isAwaited) setIsAwaited(false);
  if (!isLoading && failure !== lastFailure) setLastFailure(failure);

  const isWatched = useIsVisible();
  const loadByItself = useEffectEvent(onRetry);
  useEffect(() => {
    if (isLoading || !isWatched) return undefined;
    const timer = setTimeout(() => loadByItself(), period);
    return () => clearTimeout(timer);
  }, [isLoading, isWatched, period]);

  const retry = () => {
    setIsAwaited(true);
    onRetry();
  };
  return {
    isLoading: isLoading && isAwaited,
    failure: isLoading && !isAwaited ? lastFailure : failure,
    onRetry: retry,
  };
}
