import { useRef, useState } from 'react';
import type { Id } from '@/api/parser';
import { type Failed, isFailed } from '@/api/result';
import { showError } from '@/api/showError';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetTrackingDelivery } from './trackingDelivery.actions';

const DEFAULT_INTERVAL = 30_000;

/** Returns the time between two requests for a delivery's position, in milliseconds. */
export function useTrackingInterval(): number {
  const seconds = useAppSelector(({ AppReducer }) => AppReducer.shippingRefreshTime);
  return 1000 * Number.parseInt(String(seconds), 10) || DEFAULT_INTERVAL;
}

/** Polls the position of a delivery, also while another screen is on top of the map. */
export function usePolledTracking(id: Id) {
  const dispatch = useAppDispatch();
  const interval = useTrackingInterval();
  const [attempt, setAttempt] = useState(1);
  const [finished, setFinished] = useState<{ attempt: number; failure?: Failed['is'] }>();
  /** True after a server error. Another one then opens no dialog: the map shows the error with a retry button. */
  const isErrorShown = useRef(false);

  const fetchPosition = async () => {
    const result = await dispatch(apiGetTrackingDelivery(id));
    const isServerError = result.is === 'serverError';
    const isMapOpen = RouteManager.currentScene() === RouteManager.mapsTrackingDelivery;
    if (isServerError && isMapOpen && !isErrorShown.current) showError(result);
    isErrorShown.current = isServerError;
    setFinished({ attempt, failure: isFailed(result) ? result.is : undefined });
  };
  usePolling(fetchPosition, { interval, key: attempt, immediately: true });

  const isFinished = finished?.attempt === attempt;
  return {
    isLoading: !isFinished,
    failure: isFinished && finished.failure,
    onRetry: () => setAttempt((last) => last + 1),
  };
}
