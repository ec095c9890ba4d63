import { useEffect, useLayoutEffect, useRef } from 'react';

/** Gives the keyboard back the control that it had when the customer left a scene. */
export function useKeptFocus(isFocused: boolean): void {
  const left = useRef<Element>(null);

  // What isn't shown any more keeps the focus until the next frame.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    return () => {
      left.current = document.activeElement;
    };
  }, [isFocused]);

  useEffect(() => {
    const isFree = document.activeElement === document.body;
    if (isFocused && isFree && left.current instanceof HTMLElement) left.current.focus({ preventScroll: true });
  }, [isFocused]);
}
