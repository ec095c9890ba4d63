import { useState } from 'react';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type Load, useLoad } from './useLoad';

/** Like `useLoad`, but also refetches when the customer returns to the scene or to the app. */
export function useLoadOnFocus(load: Load): ReturnType<typeof useLoad> {
  const loading = useLoad(load);
  const isVisible = useIsVisible();
  const [wasVisible, setWasVisible] = useState(isVisible);
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) loading.onRetry();
  }
  return loading;
}
