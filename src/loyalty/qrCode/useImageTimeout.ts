import { useEffect, useState } from 'react';

/** By then a till must be able to read the code. */
export const READY = 600;

/** Whoever stands at a till doesn't wait for a picture: from now on the phone draws a code itself, if it can. */
export function useImageTimeout(): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), READY);
    return () => clearTimeout(timer);
  }, []);
  return isLate;
}
