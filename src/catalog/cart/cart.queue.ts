import { inTurn as inTurnOf } from '@/api/turns';
import type { AppThunk } from '@/app/store';
import { setLoadingState } from './cart.state';

/** For requests that are answered with the cart. */
export const inCartTurn = <Value>(action: AppThunk<Promise<Value>>): AppThunk<Promise<Value | undefined>> =>
  inTurnOf('cart', action, setLoadingState);

/** Until the last feature has moved. */
export const inTurn =
  <Value>(action: AppThunk<Promise<Value>>): AppThunk<Promise<Value | false>> =>
  async (dispatch) =>
    (await dispatch(inCartTurn(action))) ?? false;
