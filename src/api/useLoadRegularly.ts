import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { useLoad } from './useLoad';

function watchApp(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}
const isAppAway = () => AppState.currentState === 'background';

/**
 * `useLoad` for what changes by itself: it loads anew so many milliseconds after each answer, and when the customer comes
 * back to the scene. While they look at another one, or at another app, nothing is asked.
 */
export function useLoadRegularly(load: Parameters<typeof useLoad>[0], period: number): ReturnType<typeof useLoad> {
  const loading = useLoad(load);
  const { isLoading } = loading;
  const isAway = useSyncExternalStore(watchApp, isAppAway);
  const isWatched = useIsFocused() && !isAway;
  const [wasWatched, setWasWatched] = useState(isWatched);
  if (isWatched !== wasWatched) {
    setWasWatched(isWatched);
    if (isWatched) loading.onRetry();
  }

  const loadAnew = useEffectEvent(loading.onRetry);
  useEffect(() => {
    if (isLoading || !isWatched) return undefined;
    const timer = setTimeout(() => loadAnew(), period);
    return () => clearTimeout(timer);
  }, [isLoading, isWatched, period]);
  return loading;
}
