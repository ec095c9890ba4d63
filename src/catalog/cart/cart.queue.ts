import { makeTurns } from '@/api/inTurn';
import { setLoadingState } from './cart.state';

/** For requests that are answered with the cart. */
export const { inTurn, endTurns } = makeTurns(setLoadingState);
