import { useCallback, useEffect, useRef } from 'react';

/** Tells, also later on, whether the page is still open: where the customer is takes its time to find out. */
export function useIsMounted(): () => boolean {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return useCallback(() => isOpen.current, []);
}
