import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { shownSince } from '@/app/router/shownSince';
import { lastAnsweredAt } from '@/platform/dialogs/inTurn';

/** A hand that is on its way to a button doesn't stop any more. In milliseconds, as all times here. */
export const ON_ITS_WAY = 300;
/** The second of two quick taps comes no later. */
const DOUBLE_TAP = 500;
/** So long a finger that has tapped the same thing again and again goes on, whatever comes to stand there. */
const IMPATIENCE = 800;
/** Two taps in the same place are no further apart. */
const FINGER = 44;

/** What can be pressed: since when the customer sees it, and when it went. */
type Control = { since?: number; until?: number };
type Touch = { x: number; y: number; target: GestureResponderEvent['currentTarget'] };

/** What was pressed last, whether it had just been pressed already, and when the finger last tapped in vain since. */
let last: (Touch & { control: Control; at: number; isAgain: boolean; triedAt?: number }) | undefined;

const coming = new Set<Control>();

/** Counts from the next frame on: while the phone is still busy with drawing, nobody sees anything. */
function arrive(control: Control) {
  control.since = undefined;
  control.until = undefined;
  if (coming.size === 0) {
    requestAnimationFrame((): void => {
      const now = performance.now();
      for (const one of coming) one.since = now;
      coming.clear();
    });
  }
  coming.add(control);
}

function leave(control: Control) {
  coming.delete(control);
  control.until = performance.now();
}

/** Where a finger has tapped. Keyboards and screen readers press without one: browsers tell by a click without a count. */
function touchOf(event: GestureResponderEvent | undefined): Touch | undefined {
  const place: { pageX?: number; pageY?: number; detail?: number } = event?.nativeEvent ?? {};
  const { pageX: x, pageY: y, detail = 1 } = place;
  if (!event || x === undefined || y === undefined || detail === 0) return undefined;
  return { x, y, target: event.currentTarget };
}

/** Whether what was pressed last still stands where the finger met it. */
function isThere({ target, x, y }: Touch): boolean {
  if (typeof target === 'number') return true;
  const { left, right, top, bottom } = target.getBoundingClientRect();
  return left <= x && x <= right && top <= y && y <= bottom;
}

/**
 * Whether a tap is meant for what it hits, or for what stood there a moment ago. Who has seen a page for half a second
 * may press any of its buttons.
 */
function isMeant(control: Control, touch: Touch, sceneSince: number): boolean {
  const now = performance.now();
  const shown = Math.max(control.since ?? now, sceneSince, lastAnsweredAt());
  if (!last || last.control === control || Math.hypot(last.x - touch.x, last.y - touch.y) > FINGER) {
    return now - shown >= ON_ITS_WAY;
  }
  // What was pressed last has made room for it, or is its neighbour.
  const here = isThere(last) ? shown : Math.max(shown, last.control.until ?? last.at);
  if (here < last.at) return now - here >= ON_ITS_WAY;
  // Who goes on tapping hasn't looked yet.
  if (last.triedAt !== undefined && now - last.triedAt < ON_ITS_WAY) return false;
  return now - here >= (last.isAgain ? IMPATIENCE : ON_ITS_WAY) && now - last.at >= DOUBLE_TAP;
}

type PressOptions = {
  /** It can't be pressed now: once it can, it has just come. */
  isOff?: boolean | null;
  /** It does what the button did that stood there before, so that it goes on taking its taps. */
  goesOn?: boolean;
};

/**
 * For all that can be pressed. What has just come under the finger takes no tap: that one was meant for what stood there
 * before, whether a page has opened, a dialog has gone, a row has moved up or a button has changed its meaning (which its
 * `key` tells). Nor does what another scene hides.
 */
export function usePress(onPress?: () => void, { isOff, goesOn }: PressOptions = {}) {
  const scene = useContext(NavigationContext);
  const sceneKey = useContext(NavigationRouteContext)?.key;
  const [control] = useState<Control>(() => ({}));

  useEffect(() => {
    if (isOff) return undefined;
    arrive(control);
    return () => leave(control);
  }, [control, isOff]);

  return (event?: GestureResponderEvent) => {
    if (scene && !scene.isFocused()) return;
    const touch = touchOf(event);
    if (touch && !goesOn && !isMeant(control, touch, shownSince(sceneKey))) {
      if (last) last.triedAt = performance.now();
      return;
    }
    if (touch) {
      const at = performance.now();
      last = { ...touch, control, at, isAgain: last?.control === control && at - last.at < IMPATIENCE };
    }
    onPress?.();
  };
}
