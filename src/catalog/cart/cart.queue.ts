import type { AppThunk } from '@/app/store';
import { setLoadingState } from './cart.state';

/** The end of the queue, while there is one. */
let last: Promise<boolean> | undefined;

/**
 * Sends a request that is answered with the cart, once all such requests before it have ended: each answer is then the
 * cart as it is. What waits when its customer leaves isn't sent any more. Never wait for one turn within another.
 */
export const inTurn =
  (request: AppThunk<Promise<boolean>>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const asker = getState().UserReducer.accessToken;
    const send = async () => getState().UserReducer.accessToken === asker && dispatch(request);
    dispatch(setLoadingState(true));
    const done = last ? last.then(send, send) : send();
    last = done;
    try {
      return await done;
    } finally {
      if (last === done) {
        last = undefined;
        dispatch(setLoadingState(false));
      }
    }
  };

/** The next customer doesn't wait for the answers to the one before. */
export function endTurns(): void {
  last = undefined;
}
