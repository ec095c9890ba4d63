import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsAppInBackground } from './useIsVisible';

/** Calls `act` when the customer returns to the app. */
export function useOnReturnToApp(act: () => void): void {
  const isAway = useIsAppInBackground();
  const wasAway = useRef(isAway);
  const onReturn = useEffectEvent(act);
  useEffect(() => {
    if (wasAway.current && !isAway) onReturn();
    wasAway.current = isAway;
  }, [isAway]);
}
