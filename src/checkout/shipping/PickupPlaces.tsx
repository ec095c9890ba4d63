import type { ReactNode } from 'react';
import { type AppThunk, useAppDispatch } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type PickupPlacesProps = {
  hasThem: boolean;
  isLoading: boolean | undefined;
  load: () => AppThunk<Promise<unknown>>;
  children: ReactNode;
};

/** Shows its children once the shops, pickup points or lockers are loaded, and a retry if that fails. */
export function PickupPlaces({ hasThem, isLoading, load, children }: PickupPlacesProps) {
  const dispatch = useAppDispatch();
  if (hasThem) return children;
  return <LoadStatus failure="refused" isInline isLoading={isLoading} onRetry={() => void dispatch(load())} />;
}
