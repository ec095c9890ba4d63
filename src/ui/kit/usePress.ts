import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { visibleSince } from '@/app/router/visibleSince';
import { getLastDialogClosedAt } from '@/platform/dialogs/createDialogQueue';

/** Time for which a control that has just appeared ignores taps, in milliseconds. */
export const EARLY_TAP_TIME = 400;

/** Keyboards and screen readers press without a position, or with a click count of 0. */
function isTouchOrClick(event: GestureResponderEvent | undefined): boolean {
  const { pageX, detail }: { pageX?: number; detail?: number } = event?.nativeEvent ?? {};
  return pageX !== undefined && detail !== 0;
}

type PressOptions = {
  disabled?: boolean | null;
  /** `false` makes the control react at once, although it has just appeared: see `Touchable`. Default: true. */
  ignoresEarlyTaps?: boolean;
};

/**
 * Press handler that ignores accidental taps, such as the second one of a double tap: on a scene without focus, and on
 * a control that has just appeared, or has just been enabled or uncovered. If a button's action changes, give the
 * button another React `key`: it then counts as a new control.
 */
export function usePress(onPress?: () => void, { disabled, ignoresEarlyTaps = true }: PressOptions = {}) {
  const scene = useContext(NavigationContext);
  const sceneKey = useContext(NavigationRouteContext)?.key;
  const enabledAt = useRef(Infinity);

  useEffect(() => {
    if (!disabled) enabledAt.current = performance.now();
  }, [disabled]);

  return (event?: GestureResponderEvent) => {
    if (scene && !scene.isFocused()) return;
    const reachableSince = Math.max(enabledAt.current, visibleSince(sceneKey), getLastDialogClosedAt());
    if (ignoresEarlyTaps && isTouchOrClick(event) && performance.now() - reachableSince < EARLY_TAP_TIME) return;
    onPress?.();
  };
}
