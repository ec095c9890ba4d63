import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';

/** Longer than a light box takes that shows nothing, in milliseconds. */
const PASSAGE = 100;

/**
 * For a window above the app, which would hide what opens meanwhile: tells whether its scene is still shown. A light box
 * that only passes by doesn't count. Outside of a scene it is always shown.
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
