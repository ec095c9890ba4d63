import { useEffect, useEffectEvent, useState } from 'react';
import { useWatched } from '@/app/router/useWatched';
import { useLoad } from './useLoad';

/**
 * `useLoad` for what changes by itself: it loads anew so many milliseconds after each answer, and when the customer comes
 * back to the scene. While they look at another one, or at another app, nothing is asked. What it does by itself isn't
 * seen until it has ended: the page stands still.
 */
export function useLoadRegularly(load: Parameters<typeof useLoad>[0], period: number): ReturnType<typeof useLoad> {
  const { isLoading, failure, onRetry } = useLoad(load);
  const [lastFailure, setLastFailure] = useState(failure);
  if (!isLoading && failure !== lastFailure) setLastFailure(failure);

  const [isAsked, setIsAsked] = useState(true);
  const loadAnew = (isAsked: boolean) => {
    setIsAsked(isAsked);
    onRetry();
  };

  const isWatched = useWatched();
  const [wasWatched, setWasWatched] = useState(isWatched);
  if (isWatched !== wasWatched) {
    setWasWatched(isWatched);
    if (isWatched) loadAnew(false);
  }

  const loadByItself = useEffectEvent(() => loadAnew(false));
  useEffect(() => {
    if (isLoading || !isWatched) return undefined;
    const timer = setTimeout(() => loadByItself(), period);
    return () => clearTimeout(timer);
  }, [isLoading, isWatched, period]);

  const shown = isLoading && !isAsked ? { isLoading: false, failure: lastFailure } : { isLoading, failure };
  return { ...shown, onRetry: () => loadAnew(true) };
}
