import type { VemoTurnItem } from './vemoTurn.state';

/** The customer waits for their own number to be called. */
export const holdsNumber = ({ user_turn_value }: VemoTurnItem): boolean => user_turn_value !== undefined;
