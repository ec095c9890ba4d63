import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';

/** Makes a queue for all that asks about one thing. `busy` is told when there is something in it, and when no more. */
export function makeTurns(busy?: (on: boolean) => Action) {
  let last: { asker: string; end: Promise<unknown> } | undefined;
  return {
    /**
     * Starts a request once the one before has ended, so that each answer is the thing as it is. What waits when its
     * customer leaves isn't sent any more, and the next customer doesn't wait for it. Never wait for one turn within
     * another.
     */
    inTurn:
      <Result>(request: AppThunk<Promise<Result>>): AppThunk<Promise<Result | false>> =>
      async (dispatch, getState) => {
        const asker = getState().UserReducer.accessToken;
        const start = async () => getState().UserReducer.accessToken === asker && dispatch(request);
        if (busy) dispatch(busy(true));
        const own = { asker, end: last?.asker === asker ? last.end.then(start, start) : start() };
        last = own;
        try {
          return await own.end;
        } finally {
          if (last === own) {
            last = undefined;
            if (busy) dispatch(busy(false));
          }
        }
      },
    /** From now on, nobody waits for what is on its way. */
    endTurns: () => {
      last = undefined;
    },
  };
}
