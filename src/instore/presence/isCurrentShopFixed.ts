import type { RootState } from '@/app/store';
import { hasNumberInCurrentShop } from '../queueTurn/vemoTurn.rules';

/**
 * Returns true if the phone must keep its current shop, even if another phone with the same account changes it: the
 * customer has scanned the shop's code, or has a number in one of its queues.
 */
export const isCurrentShopFixed = (state: RootState): boolean =>
  state.BeaconsReducer.userIsLocalized || hasNumberInCurrentShop(state);
