import type { VemoBPUserCard } from './vemoBP.state';

/** The screens show one card. */
export const getVemoBPFirstCard = (cards?: readonly VemoBPUserCard[]): VemoBPUserCard | null => cards?.[0] ?? null;

/** "*0016", from which the customer knows the card. */
export const getVemoBPLastFourCardNumber = (card: VemoBPUserCard | null): string =>
  card?.number ? `*${card.number.slice(-4)}` : 'xxxx';
