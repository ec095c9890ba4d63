import type { AppThunk, RootState } from '@/app/store';
import { wait } from '@/platform/wait';

const STEP = 500;
/** How long a link waits for the shops, in milliseconds. */
const PATIENCE = 30_000;

const until =
  (holds: (state: RootState) => boolean, patience = Infinity): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const end = Date.now() + patience;
    while (!holds(getState()) && Date.now() < end) await wait(STEP);
  };

/** Waits for the home, so that links and push messages can't skip the start-up checks. */
export const untilAppIsReady = () => until(({ AppReducer }) => AppReducer.appIsReady);

/** The home loads the shops when it opens. */
export const untilShopsAreThere = () => until(({ ShopReducer }) => ShopReducer.data.length > 0, PATIENCE);
