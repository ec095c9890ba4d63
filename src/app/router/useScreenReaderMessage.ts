import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { announceToScreenReader } from '@/platform/announce';

/**
 * Makes screen readers say a text when it appears and each time it changes, if its scene is visible. Skips texts that
 * are replaced immediately.
 */
export function useScreenReaderMessage(text: string | undefined): void {
  const scene = useContext(NavigationContext);
  const announceIfFocused = useEffectEvent(
    (message: string) => (scene?.isFocused() ?? true) && announceToScreenReader(message),
  );
  useEffect(() => {
    if (!text) return undefined;
    const timer = setTimeout(() => announceIfFocused(text));
    return () => clearTimeout(timer);
  }, [text]);
}
