import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { type Load, useLoad } from './useLoad';

/** `useLoad` for what may have changed meanwhile: it loads anew each time that the customer comes back to the scene. */
export function useLoadWhenShown(load: Load): ReturnType<typeof useLoad> {
  const loading = useLoad(load);
  const isShown = useIsFocused();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown) loading.onRetry();
  }
  return loading;
}
