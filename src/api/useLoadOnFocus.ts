import { useState } from 'react';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type Load, useLoad } from './useLoad';

/** `useLoad` for what may have changed meanwhile: it loads anew whenever the customer comes back to the scene, or the app. */
export function useLoadOnFocus(load: Load): ReturnType<typeof useLoad> {
  const loading = useLoad(load);
  const isShown = useIsVisible();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown) loading.onRetry();
  }
  return loading;
}
