import type { ReactNode } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type PickupPlacesLoaderProps = {
  areLoaded: boolean;
  isLoading: boolean | undefined;
  load: () => AppThunk<Promise<unknown>>;
  children: ReactNode;
};

/** Shows its children once the shops, pickup points or lockers are loaded. Offers a retry if they can't be loaded. */
export function PickupPlacesLoader({ areLoaded, isLoading, load, children }: PickupPlacesLoaderProps) {
  const dispatch = useAppDispatch();
  if (areLoaded) return children;
  return <LoadStatus failure="refused" isInline isLoading={isLoading} onRetry={() => void dispatch(load())} />;
}
