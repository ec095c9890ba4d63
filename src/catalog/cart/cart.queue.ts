import { inTurn } from '@/api/turns';
import type { AppThunk } from '@/app/store';
import { setLoadingState } from './cart.state';

/** For requests that are answered with the cart. */
export const inCartTurn = <Value>(action: AppThunk<Promise<Value>>): AppThunk<Promise<Value | undefined>> =>
  inTurn('cart', action, setLoadingState);
