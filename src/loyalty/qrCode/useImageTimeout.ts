import { useEffect, useState } from 'react';

/** Milliseconds after which tills must be able to read a QR code. */
export const QR_READY_DELAY = 600;

/**
 * Returns true after `QR_READY_DELAY`. If the image is still loading then, the app draws the code itself, if it can:
 * customers at the till can't wait.
 */
export function useImageTimeout(): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), QR_READY_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return isLate;
}
