import { NavigationContext, NavigationRouteContext, usePreventRemove } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { navigation } from './navigation';

/** Goes one step back within a scene. */
type BackStep = () => void;

const backStepsByRoute = new Map<string, BackStep>();

/** Estimated time in which an iPhone finishes a swipe back, in milliseconds. */
const SWIPE_TIME = 500;

/**
 * For a scene with steps of its own: Android's back button and an iPhone's swipe back go through them before they close
 * the scene. Pass `undefined` on the first step.
 */
export function useBackStep(step: BackStep | undefined): void {
  const key = useContext(NavigationRouteContext)?.key ?? '';
  const scene = useContext(NavigationContext);
  useEffect(() => {
    if (!step) return undefined;
    backStepsByRoute.set(key, step);
    return () => void backStepsByRoute.delete(key);
  }, [key, step]);

  const hasStep = step !== undefined;
  const hasStepSince = useRef(0);
  useEffect(() => {
    if (hasStep) hasStepSince.current = performance.now();
  }, [hasStep]);
  usePreventRemove(hasStep, ({ data: { action } }) => {
    // Only a swipe back dispatches POP. If the swipe began before `step` was set, it has already removed the native
    // screen: close the scene, too, or React Navigation would be out of sync.
    const isSwipe = action.type === 'POP' && performance.now() - hasStepSince.current > SWIPE_TIME;
    if (isSwipe) step?.();
    else scene?.dispatch(action);
  });
}

/** Goes one step back within the visible scene. Returns false if the scene is on its first step, or has no steps. */
export function goBackOneStep(): boolean {
  const step = backStepsByRoute.get(navigation.getCurrentRoute()?.key ?? '');
  step?.();
  return step !== undefined;
}
