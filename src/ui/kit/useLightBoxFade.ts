import { NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { startFadeOut } from '@/app/router/visibleSince';
import { animateTo } from '@/ui/kit/animateTo';

const FADE_TIME = 300;

/**
 * Fades a light box in when it mounts. `close(after)` fades the box out, closes its scene and then calls `after`. If
 * the box is closing already, it only returns `false`.
 */
export function useLightBoxFade(duration = FADE_TIME) {
  const [opacity] = useState(() => new Animated.Value(0));
  const isClosing = useRef(false);
  const closeScene = useClose();
  const key = useContext(NavigationRouteContext)?.key;

  useEffect(() => {
    animateTo(opacity, 1, duration).start();
    return () => opacity.stopAnimation();
  }, [opacity, duration]);

  const close = useCallback(
    (after?: () => void): boolean => {
      if (isClosing.current) return false;
      isClosing.current = true;
      startFadeOut(key);
      animateTo(opacity, 0, duration).start(({ finished }) => {
        // The system's back action may have closed the scene already. `after` runs in any case.
        if (finished) closeScene();
        after?.();
      });
      return true;
    },
    [closeScene, duration, key, opacity],
  );
  return { opacity, close };
}
