import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';

/** Longer than a light box stays that renders nothing, in milliseconds. */
const PASSAGE = 100;

/**
 * Returns false while another scene covers this one. A React Native modal must close then: it would hide the new
 * scene. Ignores light boxes that render nothing. Always true outside of a scene.
 */
export function useSceneShown(): boolean {
  const scene = useContext(NavigationContext);
  const [isShown, setIsShown] = useState(() => scene?.isFocused() ?? true);
  useEffect(() => {
    if (!scene) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const follow = () => {
      clearTimeout(timer);
      if (scene.isFocused()) setIsShown(true);
      else timer = setTimeout(() => setIsShown(false), PASSAGE);
    };
    const unfollow = [scene.addListener('focus', follow), scene.addListener('blur', follow)];
    return () => {
      clearTimeout(timer);
      for (const end of unfollow) end();
    };
  }, [scene]);
  return isShown;
}
