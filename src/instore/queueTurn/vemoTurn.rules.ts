import type { RootState } from '@/app/store';
import type { VemoTurnItem } from './vemoTurn.state';

/** Returns true if the customer has a number at this counter. */
export const hasOwnNumber = ({ user_turn_value }: VemoTurnItem): boolean => user_turn_value !== undefined;

/** Time after which a number has certainly been called, in milliseconds. */
const MAX_WAITING_TIME = 2 * 3_600_000;

/** Returns true if the customer has a number at a counter of the current shop, as far as the app knows. */
export function hasNumberInCurrentShop({ UserExtraInfoReducer, VemoTurnReducer }: RootState): boolean {
  const { numberShop } = VemoTurnReducer;
  if (numberShop?.code !== UserExtraInfoReducer.w540StoreCode) return false;
  return Math.abs(Date.now() - numberShop.seenAt) < MAX_WAITING_TIME;
}
