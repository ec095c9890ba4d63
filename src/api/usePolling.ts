import { useEffect, useEffectEvent } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';

type Rhythm = {
  /** How long after it has ended it is done again, in milliseconds; without that, it isn't done. */
  every: number;
  /** What it is done for: nothing is done without it, and for another one it begins anew. */
  of: unknown;
  /** Also when it begins, and when the customer comes back to the app. */
  atOnce?: boolean;
};

/**
 * Does something again and again, but not while the phone shows another app. A page that loads what it shows, and only while
 * the customer looks at it, has `usePolledLoad`.
 */
export function usePolling(act: () => Promise<unknown>, { every, of, atOnce = false }: Rhythm): void {
  const isAway = useIsAppInBackground();
  const doIt = useEffectEvent(act);
  useEffect(() => {
    if (!of || !every || isAway) return undefined;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const goOn = () => void doIt().finally(wait);
    const wait = () => {
      if (!isOver) timer = setTimeout(goOn, every);
    };
    if (atOnce) goOn();
    else wait();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [atOnce, every, isAway, of]);
}
