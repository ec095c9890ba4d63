import { useEffect, useEffectEvent } from 'react';
import { useAppAway } from '@/app/router/useWatched';

type Rhythm = {
  /** In milliseconds; without any, nothing is done. */
  every: number | undefined;
  /** What it is done for: nothing is done without it, and for another one it begins anew. */
  of: unknown;
  /** Also when it begins, and when the customer comes back to the app. */
  atOnce?: boolean;
};

/**
 * Does something again and again, but not while the phone shows another app. This is for what has no page of its own: a
 * page that shows what changes by itself has `useLoadRegularly`.
 */
export function useRegularly(act: () => unknown, { every, of, atOnce = false }: Rhythm): void {
  const isAway = useAppAway();
  const doIt = useEffectEvent(() => void act());
  useEffect(() => {
    if (!of || !every || isAway) return undefined;
    if (atOnce) doIt();
    const timer = setInterval(() => doIt(), every);
    return () => clearInterval(timer);
  }, [atOnce, every, isAway, of]);
}
