import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';

/** Light boxes that render nothing usually close within this time, in milliseconds. */
const EMPTY_LIGHT_BOX_TIME = 100;

/**
 * Returns false while another scene covers this one. A React Native modal must close then: it would hide the new scene.
 * Ignores light boxes that close at once. Always true outside of a scene.
 */
export function useIsSceneOnTop(): boolean {
  const scene = useContext(NavigationContext);
  const [isShown, setIsShown] = useState(() => scene?.isFocused() ?? true);
  useEffect(() => {
    if (!scene) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const update = () => {
      clearTimeout(timer);
      if (scene.isFocused()) setIsShown(true);
      else timer = setTimeout(() => setIsShown(false), EMPTY_LIGHT_BOX_TIME);
    };
    const subscriptions = [scene.addListener('focus', update), scene.addListener('blur', update)];
    return () => {
      clearTimeout(timer);
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [scene]);
  return isShown;
}
