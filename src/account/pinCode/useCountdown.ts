import { useEffect, useState } from 'react';

const SECOND = 1000;

/**
 * Returns the remaining seconds, and a function that starts the countdown. Stays correct while the app is in the
 * background.
 */
export function useCountdown(): [left: number, start: (seconds: number) => void] {
  const [end, setEnd] = useState(0);
  const [left, setLeft] = useState(0);

  useEffect(() => {
    if (end === 0) return;
    const timer = setInterval(() => {
      const remaining = Math.max(0, Math.ceil((end - Date.now()) / SECOND));
      setLeft(remaining);
      if (remaining === 0) setEnd(0);
    }, SECOND);
    return () => clearInterval(timer);
  }, [end]);

  const start = (seconds: number) => {
    setLeft(seconds);
    setEnd(seconds > 0 ? Date.now() + seconds * SECOND : 0);
  };
  return [left, start];
}
