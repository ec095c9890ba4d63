import { useEffect, useState } from 'react';

const SECOND = 1000;

/** Counts seconds down by the clock, so that it is right again after the app was in the background. */
export function useCountdown(): [left: number, start: (seconds: number) => void] {
  const [end, setEnd] = useState(0);
  const [left, setLeft] = useState(0);

  useEffect(() => {
    if (end === 0) return;
    const timer = setInterval(() => {
      const rest = Math.max(0, Math.ceil((end - Date.now()) / SECOND));
      setLeft(rest);
      if (rest === 0) setEnd(0);
    }, SECOND);
    return () => clearInterval(timer);
  }, [end]);

  const start = (seconds: number) => {
    setLeft(seconds);
    setEnd(seconds > 0 ? Date.now() + seconds * SECOND : 0);
  };
  return [left, start];
}
