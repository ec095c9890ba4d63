import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import { setLoadingState } from './cart.state';

/** Runs an action in the cart's queue. Returns `afterLogout` if the customer logs out before the action starts. */
export const runInCartQueue =
  <Value>(afterLogout: Value, action: AppThunk<Promise<Value>>): AppThunk<Promise<Value>> =>
  async (dispatch) =>
    (await dispatch(runInQueue('cart', action, setLoadingState))) ?? afterLogout;
