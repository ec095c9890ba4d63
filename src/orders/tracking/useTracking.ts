import { useEffect, useState } from 'react';
import type { LoadFailure } from '@/api/answer';
import { useAppAway } from '@/app/router/useWatched';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetTrackingDelivery } from './trackingDelivery.actions';

const DEFAULT_PERIOD = 30_000;

/** Asks where a delivery is, again and again. While the phone shows another app, nothing is asked. */
export function useTracking(id: string) {
  const dispatch = useAppDispatch();
  const seconds = useAppSelector(({ AppReducer }) => AppReducer.shippingRefreshTime);
  const period = 1000 * Number.parseInt(String(seconds), 10) || DEFAULT_PERIOD;
  const isAway = useAppAway();
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; failure?: LoadFailure }>();

  useEffect(() => {
    if (isAway) return undefined;
    let isOpen = true;
    let timer: ReturnType<typeof setInterval> | undefined;
    // A backend in trouble is told once, not at every question.
    let isSilent = false;
    const ask = async () => {
      let failure: LoadFailure | undefined;
      const onFailed = (why: LoadFailure) => void (failure = why);
      await dispatch(apiGetTrackingDelivery(id, false, { isSilent, onFailed }));
      isSilent = failure === 'refused';
      if (isOpen) setEnded({ attempt, failure });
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
