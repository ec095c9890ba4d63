import type { VemoBPUserCard } from './vemoBP.state';

/** The plan's screen shows only the first card. */
export const getVemoBPFirstCard = (cards?: readonly VemoBPUserCard[]): VemoBPUserCard | null => cards?.[0] ?? null;

/** Masks a card's number: "*0016". */
export const getVemoBPLastFourCardNumber = (card: VemoBPUserCard | null): string =>
  card?.number ? `*${card.number.slice(-4)}` : 'xxxx';
