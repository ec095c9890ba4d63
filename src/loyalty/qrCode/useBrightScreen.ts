import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { keepScreenBright } from '@/platform/brightness';

/**
 * Keeps the phone fully bright while the scene is focused, so that tills can read the QR code. Starts after `delay`
 * milliseconds.
 */
export function useBrightScreen(delay: number): void {
  const scene = useContext(NavigationContext);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let restore: (() => void) | undefined;
    const end = () => {
      clearTimeout(timer);
      restore?.();
      restore = undefined;
    };
    const begin = () => {
      end();
      timer = setTimeout(() => (restore = keepScreenBright()), delay);
    };
    if (scene?.isFocused() ?? true) begin();
    const listeners = [scene?.addListener('focus', begin), scene?.addListener('blur', end)];
    return () => {
      end();
      for (const remove of listeners) remove?.();
    };
  }, [scene, delay]);
}
