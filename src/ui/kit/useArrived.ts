import { useEffect, useState } from 'react';

/** So soon after it has got what it wanted, an impatient finger stops. In milliseconds, counted in steps. */
const REACTION = 800;
const STEP = 100;

/**
 * Calls back once a change has been in sight so long that a tap is meant for it. While the phone stands still, nobody
 * sees it: that time doesn't count. Returns how to stop.
 */
export function onceSeen(then: () => void): () => void {
  let seen = 0;
  const timer = setInterval(() => {
    seen += STEP;
    if (seen < REACTION) return;
    clearInterval(timer);
    then();
  }, STEP);
  return () => clearInterval(timer);
}

/**
 * Whether a page has been in sight long enough for a tap to be meant for it. One that comes earlier was meant for the
 * button that stood in the same place before.
 */
export function useArrived(page: string | number | boolean): boolean {
  const [arrived, setArrived] = useState<typeof page>();
  useEffect(() => onceSeen(() => setArrived(page)), [page]);
  return arrived === page;
}
