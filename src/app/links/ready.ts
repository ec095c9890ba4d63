import type { AppThunk, RootState } from '@/app/store';
import { wait } from '@/platform/wait';

const STEP = 500;
/** Whoever has waited longer for a link has turned to something else. */
const PATIENCE = 30_000;

const until =
  (holds: (state: RootState) => boolean, patience = Infinity): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const end = Date.now() + patience;
    while (!holds(getState()) && Date.now() < end) await wait(STEP);
  };

/** Waits until the home has been shown, so that nothing that comes from outside skips the gate. */
export const untilAppIsReady = () => until(({ AppReducer }) => AppReducer.appIsReady);

/** The home loads the shops when it opens. */
export const untilShopsAreThere = () => until(({ ShopReducer }) => ShopReducer.data.length > 0, PATIENCE);
