import type { RootState } from '@/app/store';
import { hasNumberInCurrentShop } from '../queueTurn/vemoTurn.rules';

/** Time for which a manually chosen shop stays the current one, in milliseconds. */
const CHOICE_DURATION = 4 * 3_600_000;

/** Returns true if the customer has chosen the current shop manually in the last hours. */
export const hasRecentChoice = ({ ShopHomeReducer: { choice } }: RootState): boolean =>
  Math.abs(Date.now() - (choice?.madeAt ?? 0)) < CHOICE_DURATION;

/**
 * Returns true if the phone must keep its current shop, even if the account contains another one: the customer has
 * scanned the shop's code, has a number in one of its queues, or has just chosen it.
 */
export const isCurrentShopFixed = (state: RootState): boolean =>
  state.BeaconsReducer.userIsLocalized || hasNumberInCurrentShop(state) || hasRecentChoice(state);
