import { useEffect, useState } from 'react';

/** Milliseconds until a picture that hasn't come is asked for again. Who looks that long sees it come back with the connection. */
const PAUSES = [3_000, 6_000, 12_000, 24_000, 48_000];

/** For a picture that may not come: `const [tries, onFailed] = useImageRetry()`, then `<Image key={tries} onError={onFailed} … />`. */
export function useImageRetry(): [tries: number, onFailed: () => void] {
  const [tries, setTries] = useState(0);
  const [failed, setFailed] = useState(-1);

  useEffect(() => {
    if (failed !== tries || tries === PAUSES.length) return undefined;
    const pause = setTimeout(() => setTries(tries + 1), PAUSES[tries]);
    return () => clearTimeout(pause);
  }, [failed, tries]);

  return [tries, () => setFailed(tries)];
}
