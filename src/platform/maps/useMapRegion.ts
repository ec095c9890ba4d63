import { useEffect, useEffectEvent, useRef } from 'react';
import type { MapProps, Region } from './types';

/**
 * Moves the map when `region` changes. Pass each movement of the map to the returned function: it calls `onMove`, and
 * the map doesn't move again if that region comes back as a property.
 */
export function useSyncMapRegion(
  { region, onMove }: MapProps,
  moveMap: (region: Region) => void,
): (moved: Region) => void {
  const visibleRegion = useRef(region);
  const move = useEffectEvent(moveMap);
  useEffect(() => {
    if (region === visibleRegion.current) return;
    visibleRegion.current = region;
    move(region);
  }, [region]);
  return (moved) => {
    visibleRegion.current = moved;
    onMove?.(moved);
  };
}
