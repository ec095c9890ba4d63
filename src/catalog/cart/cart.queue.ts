import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import { setLoadingState } from './cart.state';

/**
 * Queues requests whose response contains the cart. Returns `afterLogout` if the customer logs out before they start.
 */
export const runInCartQueue =
  <Value>(afterLogout: Value, action: AppThunk<Promise<Value>>): AppThunk<Promise<Value>> =>
  async (dispatch) =>
    (await dispatch(runInQueue('cart', action, setLoadingState))) ?? afterLogout;
