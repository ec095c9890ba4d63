import type { AppThunk, RootState } from '@/app/store';
import { wait } from '@/platform/wait';

const POLL_INTERVAL = 500;
/** How long a link waits for the shops, in milliseconds. */
const SHOPS_TIMEOUT = 30_000;

const pollUntil =
  (condition: (state: RootState) => boolean, timeout = Infinity): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const end = Date.now() + timeout;
    while (!condition(getState()) && Date.now() < end) await wait(POLL_INTERVAL);
  };

/** Waits for the home, so that links and push messages can't skip the start-up checks. */
export const waitUntilAppIsReady = () => pollUntil(({ AppReducer }) => AppReducer.appIsReady);

/** Waits for the list of shops, which the home loads when it opens. Continues without it after `SHOPS_TIMEOUT`. */
export const waitForShopsOrTimeout = () => pollUntil(({ ShopReducer }) => ShopReducer.data.length > 0, SHOPS_TIMEOUT);
