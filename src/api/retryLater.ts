import type { AppThunk } from '@/app/store';
import { wait } from '@/platform/wait';
import { watchSession } from './fetchQuery';

const FIRST_PAUSE = 10_000;
const MAX_PAUSE = 5 * 60_000;

/**
 * Repeats an action in the background with exponential backoff, until it returns true or the customer logs out. The
 * first attempt follows after a pause. A later call with the same `name` replaces the earlier loop.
 */
export const retryLater =
  (name: string, action: AppThunk<Promise<boolean>>): AppThunk<Promise<void>> =>
  async (dispatch, getState, { topic }) => {
    const loops = topic(`retry ${name}`);
    const number = ++loops.queryCount;
    const isSessionOver = watchSession(getState);
    const isOver = () => isSessionOver() || number !== loops.queryCount;
    for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, MAX_PAUSE)) {
      // Random pauses: otherwise, all phones would retry at the same moment after an outage.
      await wait(pause * (0.75 + Math.random() / 2));
      if (isOver() || (await dispatch(action))) return;
    }
  };
