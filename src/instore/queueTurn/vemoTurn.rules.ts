import type { VemoTurnItem } from './vemoTurn.state';

/** Returns true if the customer has a number at this counter. */
export const hasOwnNumber = ({ user_turn_value }: VemoTurnItem): boolean => user_turn_value !== undefined;
