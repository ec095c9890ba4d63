import { useEffect, useState } from 'react';

/** So soon after a page has changed, an impatient finger stops. In milliseconds, counted in steps. */
const REACTION = 800;
const STEP = 100;

/**
 * Whether a page has been in sight long enough for a tap to be meant for it. One that comes earlier was meant for the
 * button that stood in the same place before. While the phone stands still, nobody sees the page: that time doesn't count.
 */
export function useArrived(page: unknown): boolean {
  const [arrived, setArrived] = useState<{ page: unknown }>();
  useEffect(() => {
    let seen = 0;
    const timer = setInterval(() => {
      seen += STEP;
      if (seen < REACTION) return;
      clearInterval(timer);
      setArrived({ page });
    }, STEP);
    return () => clearInterval(timer);
  }, [page]);
  return arrived?.page === page;
}
