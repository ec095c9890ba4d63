import { NavigationContext } from '@react-navigation/native';
import { useContext, useLayoutEffect } from 'react';

/** For what draws a bar of its own while it is shown: that of its scene is hidden as long. */
export function useOwnBar(): void {
  const scene = useContext(NavigationContext);
  useLayoutEffect(() => {
    scene?.setOptions({ headerShown: false });
    return () => scene?.setOptions({ headerShown: true });
  }, [scene]);
}
