import { useState } from 'react';
import { useIsVisible } from '@/app/router/useIsVisible';
import { type Load, useLoad } from './useLoad';

const loadNothing: Load = () => async () => undefined;

/**
 * Like `useLoad`, but also refetches when the customer returns to the scene or to the app. A scene that opens behind
 * another one loads its data when it becomes visible. Until then, it is loading.
 */
export function useLoadOnFocus(load: Load): ReturnType<typeof useLoad> {
  const isVisible = useIsVisible();
  const [wasVisible, setWasVisible] = useState(isVisible);
  const [hasOpened, setHasOpened] = useState(isVisible);
  const loading = useLoad(hasOpened ? load : loadNothing);
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) loading.onRetry();
    if (isVisible) setHasOpened(true);
  }
  return hasOpened ? loading : { ...loading, isLoading: true, failure: false };
}
