import { useEffect, useEffectEvent } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';

type PollingOptions = {
  /** Time between the end of a call and the next one, in milliseconds. 0 turns polling off. */
  every: number;
  /** The polled thing, such as an id. Polling restarts when it changes, and stops while it is empty. */
  of: unknown;
  /** Also calls `act` when polling starts, and when the customer returns to the app. */
  atOnce?: boolean;
};

/** Polling: calls `act` regularly, except while the app is in the background. To load a screen's data, use `usePolledLoad`. */
export function usePolling(act: () => Promise<unknown>, { every, of, atOnce = false }: PollingOptions): void {
  const isInBackground = useIsAppInBackground();
  const onPoll = useEffectEvent(act);
  useEffect(() => {
    if (!of || !every || isInBackground) return undefined;
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const poll = () => void onPoll().finally(scheduleNext);
    const scheduleNext = () => {
      if (!isStopped) timer = setTimeout(poll, every);
    };
    if (atOnce) poll();
    else scheduleNext();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [atOnce, every, isInBackground, of]);
}
