import type { AppThunk } from '@/app/store';

/**
 * Makes a queue for all that asks about one thing: each request starts once the one before has ended, so that each answer
 * is the thing as it is. What waits when its customer leaves isn't sent any more, and the next customer doesn't wait for
 * it. Never wait for one turn within another.
 */
export function makeTurns() {
  let last: { asker: unknown; end: Promise<unknown> } | undefined;
  return <Result>(request: AppThunk<Promise<Result>>): AppThunk<Promise<Result | false>> =>
    (dispatch, getState) => {
      const asker = getState().UserReducer.accessToken;
      const start = async () => getState().UserReducer.accessToken === asker && dispatch(request);
      const before = last?.asker === asker ? last.end : Promise.resolve();
      const end = before.then(start, start);
      last = { asker, end };
      return end;
    };
}
