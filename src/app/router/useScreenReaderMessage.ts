import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { announce } from '@/platform/announce';

/**
 * Has a screen reader say a text each time that another one comes up, in the scene that is shown. What has given way to
 * something else before anybody could read it isn't said.
 */
export function useScreenReaderMessage(text: string | undefined): void {
  const scene = useContext(NavigationContext);
  const say = useEffectEvent((news: string) => (scene?.isFocused() ?? true) && announce(news));
  useEffect(() => {
    if (!text) return undefined;
    const timer = setTimeout(() => say(text));
    return () => clearTimeout(timer);
  }, [text]);
}
