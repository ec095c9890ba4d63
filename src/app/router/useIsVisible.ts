import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function watchApp(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}
const isAppAway = () => AppState.currentState === 'background';

/** The phone shows another app, or none. */
export const useIsAppInBackground = (): boolean => useSyncExternalStore(watchApp, isAppAway);

/** The customer looks at the scene: neither at another one nor at another app. */
export function useIsVisible(): boolean {
  const isAway = useIsAppInBackground();
  return useIsFocused() && !isAway;
}
