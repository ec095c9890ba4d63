import { useEffect, useState } from 'react';

/** Exponential backoff: delays between the attempts to load an image, in milliseconds. */
const RETRY_DELAYS = [3_000, 6_000, 12_000, 24_000, 48_000];

/**
 * Retries an image that fails to load: `const [attempt, onFailed] = useImageRetry()`, then `<Image key={attempt}
 * onError={onFailed} … />`.
 */
export function useImageRetry(): [attempt: number, onFailed: () => void] {
  const [attempt, setAttempt] = useState(0);
  const [failedAttempt, setFailedAttempt] = useState(-1);

  useEffect(() => {
    if (failedAttempt !== attempt || attempt === RETRY_DELAYS.length) return undefined;
    const timer = setTimeout(() => setAttempt(attempt + 1), RETRY_DELAYS[attempt]);
    return () => clearTimeout(timer);
  }, [failedAttempt, attempt]);

  return [attempt, () => setFailedAttempt(attempt)];
}
