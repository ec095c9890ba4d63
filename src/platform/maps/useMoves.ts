import { useEffect, useEffectEvent, useRef } from 'react';
import type { MapProps, Region } from './types';

/**
 * Has the map move to each region that it is given after the first one. What it returns takes the map's own moves: the
 * region that comes back from them is there already.
 */
export function useMoves({ region, onMove }: MapProps, moveTo: (region: Region) => void): (moved: Region) => void {
  const shown = useRef(region);
  const follow = useEffectEvent(moveTo);
  useEffect(() => {
    if (region === shown.current) return;
    shown.current = region;
    follow(region);
  }, [region]);
  return (moved) => {
    shown.current = moved;
    onMove?.(moved);
  };
}
