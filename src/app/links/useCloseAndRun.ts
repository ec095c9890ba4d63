import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useClose } from '@/app/router/useClose';

/**
 * For a light box that renders nothing. Waits until no other light box is above it, closes it, and then runs `work`,
 * which can open a scene.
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
