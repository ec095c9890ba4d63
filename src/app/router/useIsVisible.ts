import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function watchApp(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}
const isAppInBackground = () => AppState.currentState === 'background';

/** Returns true while the app is in the background. */
export const useIsAppInBackground = (): boolean => useSyncExternalStore(watchApp, isAppInBackground);

/** Returns true while the scene has the focus and the app isn't in the background. */
export function useIsVisible(): boolean {
  const isAway = useIsAppInBackground();
  return useIsFocused() && !isAway;
}
