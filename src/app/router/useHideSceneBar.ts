import { NavigationContext } from '@react-navigation/native';
import { useContext, useLayoutEffect } from 'react';

/** Hides the scene's bar while a component with its own bar is mounted. */
export function useHideSceneBar(): void {
  const scene = useContext(NavigationContext);
  useLayoutEffect(() => {
    scene?.setOptions({ headerShown: false });
    return () => scene?.setOptions({ headerShown: true });
  }, [scene]);
}
