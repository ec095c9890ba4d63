import { useEffect, useEffectEvent } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';

type PollingOptions = {
  /** Time between the end of a call and the next one, in milliseconds. 0 turns polling off. */
  interval: number;
  /** Polling restarts when this value changes, and stops while it is falsy. For example an id, or whether to poll. */
  key: unknown;
  /** True if `act` is also called when polling starts, and when the customer returns to the app. */
  immediately?: boolean;
};

/**
 * Polling: calls `act` regularly, except while the app is in the background. To load a screen's data, use
 * `usePolledLoad`.
 */
export function usePolling(act: () => Promise<unknown>, { interval, key, immediately = false }: PollingOptions): void {
  const isInBackground = useIsAppInBackground();
  const onPoll = useEffectEvent(act);
  useEffect(() => {
    if (!key || !interval || isInBackground) return undefined;
    let isStopped = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const poll = () => void onPoll().finally(scheduleNext);
    const scheduleNext = () => {
      if (!isStopped) timer = setTimeout(poll, interval);
    };
    if (immediately) poll();
    else scheduleNext();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [immediately, interval, isInBackground, key]);
}
