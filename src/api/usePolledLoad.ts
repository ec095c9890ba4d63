import { useEffect, useEffectEvent, useState } from 'react';
import { useIsVisible } from '@/app/router/useIsVisible';
import type { Load, useLoad } from './useLoad';
import { useLoadOnFocus } from './useLoadOnFocus';

/**
 * Like `useLoadOnFocus`, but also polls: it refetches `interval` milliseconds after the end of each load, while the
 * scene is visible. Only the first load and a retry show the loading state.
 */
export function usePolledLoad(load: Load, interval: number): ReturnType<typeof useLoad> {
  const { isLoading, failure, onRetry } = useLoadOnFocus(load);
  const [showsLoading, setShowsLoading] = useState(true);
  const [lastFailure, setLastFailure] = useState(failure);
  if (!isLoading && showsLoading) setShowsLoading(false);
  if (!isLoading && failure !== lastFailure) setLastFailure(failure);

  const isVisible = useIsVisible();
  const refetch = useEffectEvent(onRetry);
  useEffect(() => {
    if (isLoading || !isVisible) return undefined;
    const timer = setTimeout(() => refetch(), interval);
    return () => clearTimeout(timer);
  }, [isLoading, isVisible, interval]);

  const retry = () => {
    setShowsLoading(true);
    onRetry();
  };
  return {
    isLoading: isLoading && showsLoading,
    failure: isLoading && !showsLoading ? lastFailure : failure,
    onRetry: retry,
  };
}
