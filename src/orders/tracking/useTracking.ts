import { useEffect, useState } from 'react';
import type { Id } from '@/api/answer';
import { type Failed, isFailed } from '@/api/result';
import { tell } from '@/api/tell';
import { useAppAway } from '@/app/router/useWatched';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetTrackingDelivery } from './trackingDelivery.actions';

const DEFAULT_PERIOD = 30_000;

/** Asks where a delivery is, again and again. While the phone shows another app, nothing is asked. */
export function useTracking(id: Id) {
  const dispatch = useAppDispatch();
  const seconds = useAppSelector(({ AppReducer }) => AppReducer.shippingRefreshTime);
  const period = 1000 * Number.parseInt(String(seconds), 10) || DEFAULT_PERIOD;
  const isAway = useAppAway();
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; failure?: Failed['is'] }>();

  useEffect(() => {
    if (isAway) return undefined;
    let isOpen = true;
    let timer: ReturnType<typeof setInterval> | undefined;
    // A backend in trouble is told once, not at every question.
    let isTold = false;
    const ask = async () => {
      const result = await dispatch(apiGetTrackingDelivery(id));
      if (!isOpen) return;
      if (result.is === 'trouble' && !isTold) tell(result);
      isTold = result.is === 'trouble';
      setEnded({ attempt, failure: isFailed(result) ? result.is : undefined });
    };
    void ask().then(() => {
      if (isOpen) timer = setInterval(() => void ask(), period);
    });
    return () => {
      isOpen = false;
      clearInterval(timer);
    };
  }, [attempt, dispatch, id, isAway, period]);

  const hasEnded = ended?.attempt === attempt;
  return {
    isLoading: !hasEnded,
    failure: hasEnded && ended.failure,
    onRetry: () => setAttempt((last) => last + 1),
  };
}
