import { useEffect, useRef } from 'react';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { useClose } from '@/app/router/useClose';

const isLightBoxOpen = () => RouteManager.currentScene() !== RouteManager.sceneBehindLightBox();

/** Runs `work` when no light box is open. A scene would open behind it, unnoticed. */
function runWithoutLightBox(work: () => void): void {
  if (!isLightBoxOpen()) return work();
  const stop = navigation.addListener('state', () => {
    if (isLightBoxOpen()) return;
    stop();
    work();
  });
}

/**
 * For a light box that renders nothing. Closes it, waits until no other light box is open, and then runs `work`, which
 * can open a scene.
 */
export function useCloseAndRun(work: () => void): void {
  const isDone = useRef(false);
  const close = useClose();
  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    close();
    runWithoutLightBox(work);
  }, [close, work]);
}
