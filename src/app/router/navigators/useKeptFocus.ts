import { useEffect, useLayoutEffect, useRef } from 'react';

/** Gives a customer who uses the keyboard the control back with which a scene was left. */
export function useKeptFocus(isFocused: boolean): void {
  const left = useRef<HTMLElement>(null);

  // What isn't shown any more keeps the focus until the next frame.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    return () => {
      left.current = document.querySelector<HTMLElement>(':focus-visible');
    };
  }, [isFocused]);

  useEffect(() => {
    if (isFocused && document.activeElement === document.body) left.current?.focus({ preventScroll: true });
  }, [isFocused]);
}
