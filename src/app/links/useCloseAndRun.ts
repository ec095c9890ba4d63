import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useClose } from '@/app/router/useClose';

/**
 * For a light box that shows nothing: closes it once no other stands above it, and then does its work,
 * so that what the work opens stands on the scene beneath.
 */
export function useCloseAndRun(work: () => void): void {
  const isOnTop = useIsFocused();
  const isDone = useRef(false);
  const close = useClose();
  useEffect(() => {
    if (!isOnTop || isDone.current) return;
    isDone.current = true;
    close();
    work();
  }, [isOnTop, close, work]);
}
