import { useEffect, useState } from 'react';

/** Milliseconds until a picture that hasn't come is asked for again. Who looks that long sees it come back with the connection. */
const RETRY_DELAYS = [3_000, 6_000, 12_000, 24_000, 48_000];

/** For a picture that may not come: `const [tries, onFailed] = useImageRetry()`, then `<Image key={tries} onError={onFailed} … />`. */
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
