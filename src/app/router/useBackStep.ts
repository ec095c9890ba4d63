import { NavigationContext, NavigationRouteContext, usePreventRemove } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { navigation } from './navigation';

/** Goes one step back within a scene. */
type BackStep = () => void;

const steps = new Map<string, BackStep>();

/**
 * For a scene with steps of its own: the phone's Back, and the swipe from its edge, go through them before they close the
 * scene. On its first step it has none.
 */
export function useBackStep(step: BackStep | undefined): void {
  const key = useContext(NavigationRouteContext)?.key ?? '';
  const scene = useContext(NavigationContext);
  useEffect(() => {
    if (!step) return undefined;
    steps.set(key, step);
    return () => void steps.delete(key);
  }, [key, step]);
  // Only the swipe pops: all that the app itself closes goes on as it was meant.
  usePreventRemove(step !== undefined, ({ data: { action } }) => {
    if (action.type === 'POP') step?.();
    else scene?.dispatch(action);
  });
}

/** Goes one step back within the scene that is shown, and tells whether it had one left. */
export function takeBackStep(): boolean {
  const step = steps.get(navigation.getCurrentRoute()?.key ?? '');
  step?.();
  return step !== undefined;
}
