import { useState } from 'react';
import type { useLoad } from '@/api/useLoad';

/**
 * Returns true as soon as a load has succeeded. From then on, keep the screen's content while `useLoadOnFocus` refetches:
 * the customer may be typing. `initially` is true if there is something to show already.
 */
export function useWasLoaded({ isLoading, failure }: ReturnType<typeof useLoad>, initially = false): boolean {
  const [wasLoaded, setWasLoaded] = useState(initially);
  if (!wasLoaded && !isLoading && !failure) setWasLoaded(true);
  return wasLoaded;
}
