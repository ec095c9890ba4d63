import { useCallback, useEffect, useRef } from 'react';

/** Returns a function that tells whether the component is still mounted. For use after slow requests. */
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
