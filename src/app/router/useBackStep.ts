import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { navigation } from './navigation';

/** Goes one step back within a scene, and tells whether there was one. */
type BackStep = () => boolean;

const steps = new Map<string, BackStep>();

/** For a scene with steps of its own: the phone's Back goes through them before it closes the scene. */
export function useBackStep(step: BackStep): void {
  const key = useContext(NavigationRouteContext)?.key ?? '';
  useEffect(() => {
    steps.set(key, step);
    return () => void steps.delete(key);
  }, [key, step]);
}

/** Goes one step back within the scene that is shown, if it has one left. */
export const takeBackStep: BackStep = () => steps.get(navigation.getCurrentRoute()?.key ?? '')?.() ?? false;
