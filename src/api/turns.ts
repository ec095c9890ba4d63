import type { AppThunk } from '@/app/store';

/**
 * Runs actions that concern one thing one after the other, so that each finds it as the one before has left it. What waits
 * when its customer leaves isn't run any more (nothing comes back then), and the next customer doesn't wait for it. Never
 * wait for one turn within another of the same name.
 */
export const inTurn =
  <Value>(name: string, action: AppThunk<Promise<Value>>): AppThunk<Promise<Value | undefined>> =>
  async (dispatch, getState, underWay) => {
    const topic = underWay.topic(name);
    const { accessToken: asker } = getState().UserReducer;
    const start = async () => (getState().UserReducer.accessToken === asker ? dispatch(action) : undefined);
    const before = topic.lastTurn;
    const end = before?.asker === asker ? before.end.then(start, start) : start();
    topic.lastTurn = { asker, end };
    return end;
  };
