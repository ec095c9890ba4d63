import { NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { RouteManager } from './RouteManager';
import { closeScene } from './navigator';

/**
 * Returns a function with which a scene closes itself. Scenes that have opened above it stay. Does nothing if it has
 * already closed. Outside of a scene it closes the visible one.
 */
export function useClose(): () => void {
  const key = useContext(NavigationRouteContext)?.key;
  return useCallback(() => (key ? closeScene(key) : RouteManager.pop()), [key]);
}
