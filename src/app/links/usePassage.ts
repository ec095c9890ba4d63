import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { RouteManager } from '@/app/router/RouteManager';

/**
 * For a light box that shows nothing: closes it once no other stands above it, and then does its work,
 * so that what the work opens stands on the scene beneath.
 */
export function usePassage(work: () => void): void {
  const isOnTop = useIsFocused();
  const isDone = useRef(false);
  useEffect(() => {
    if (!isOnTop || isDone.current) return;
    isDone.current = true;
    RouteManager.pop();
    work();
  }, [isOnTop, work]);
}
