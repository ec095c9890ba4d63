import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useLoad } from './useLoad';

/** `useLoad` for what may have changed meanwhile: it loads anew each time that the customer comes back to the scene. */
export function useLoadWhenShown(load: Parameters<typeof useLoad>[0]): ReturnType<typeof useLoad> {
  const loading = useLoad(load);
  const isShown = useIsFocused();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown) loading.onRetry();
  }
  return loading;
}
