import { type ReactNode, useEffectEvent, useLayoutEffect } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type PickupPlacesLoaderProps = {
  areLoaded: boolean;
  isLoading: boolean | undefined;
  load: () => AppThunk<Promise<unknown>>;
  children: ReactNode;
};

/**
 * Shows its children once the shops, pickup points or lockers are loaded. Loads them if nothing else does: the backend may
 * offer their delivery method later. Offers a retry if they can't be loaded.
 */
export function PickupPlacesLoader({ areLoaded, isLoading, load, children }: PickupPlacesLoaderProps) {
  const dispatch = useAppDispatch();
  const loadMissing = useEffectEvent(() => {
    if (!areLoaded && !isLoading) void dispatch(load());
  });
  // A layout effect: otherwise, the error would appear for a moment.
  useLayoutEffect(() => loadMissing(), []);
  if (areLoaded) return children;
  return <LoadStatus failure="refused" isInline isLoading={isLoading} onRetry={() => void dispatch(load())} />;
}
