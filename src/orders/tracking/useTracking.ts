import { useRef, useState } from 'react';
import type { Id } from '@/api/parser';
import { type Failed, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetTrackingDelivery } from './trackingDelivery.actions';

const DEFAULT_PERIOD = 30_000;

/** Polls the position of a delivery, also while another screen is on top of the map. */
export function useTracking(id: Id) {
  const dispatch = useAppDispatch();
  const seconds = useAppSelector(({ AppReducer }) => AppReducer.shippingRefreshTime);
  const period = 1000 * Number.parseInt(String(seconds), 10) || DEFAULT_PERIOD;
  const [attempt, setAttempt] = useState(1);
  const [ended, setEnded] = useState<{ attempt: number; failure?: Failed['is'] }>();
  /** Show a server error once, not after every request. */
  const isTold = useRef(false);

  const look = async () => {
    const result = await dispatch(apiGetTrackingDelivery(id));
    const isTrouble = result.is === 'serverError';
    const isHere = RouteManager.currentScene() === RouteManager.mapsTrackingDelivery;
    if (isTrouble && isHere && !isTold.current) showError(result);
    isTold.current = isTrouble;
    setEnded({ attempt, failure: isFailed(result) ? result.is : undefined });
  };
  usePolling(look, { every: period, of: attempt, atOnce: true });

  const hasEnded = ended?.attempt === attempt;
  return {
    isLoading: !hasEnded,
    failure: hasEnded && ended.failure,
    onRetry: () => setAttempt((last) => last + 1),
  };
}
