import { useEffect, useState } from 'react';

/** Time until tills must be able to read the code, in milliseconds. */
export const READABLE_AFTER = 600;

/** Returns true once the image takes too long. The app then draws the code itself: customers at the till can't wait. */
export function useImageTimeout(): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), READABLE_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return isLate;
}
