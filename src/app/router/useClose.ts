import { NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { RouteManager } from './RouteManager';
import { closeScene } from './navigation';

/**
 * The way for a scene to close itself, wherever it stands by then: whatever has opened above it stays. Nothing happens
 * when it is gone already. Outside of a scene it closes what is shown.
 */
export function useClose(): () => void {
  const key = useContext(NavigationRouteContext)?.key;
  return useCallback(() => (key ? closeScene(key) : RouteManager.pop()), [key]);
}
