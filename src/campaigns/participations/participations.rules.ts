import type { Participation } from '../scratches/scratches.state';

export const ValueByFilter = Object.freeze({
  ALL_PARTICIPATIONS: 0,
  REDEEMED_PRIZE: 1,
  UNREDEEMED_PRIZE: 2,
  WITHOUT_PRIZE: 3,
  IN_RAFFLE: 4,
  NOT_IN_RAFFLE: 5,
});
export type ValueByFilter = (typeof ValueByFilter)[keyof typeof ValueByFilter];

/**
 * Tells which cards a filter shows. If `redeemed_prize` or `associated_raffle` is missing, the filters for that field
 * don't show the card.
 */
export const actionByFilter: Readonly<Record<ValueByFilter, (card: Participation) => boolean>> = {
  [ValueByFilter.ALL_PARTICIPATIONS]: () => true,
  [ValueByFilter.REDEEMED_PRIZE]: (card) => Boolean(card.has_prize) && card.redeemed_prize === true,
  [ValueByFilter.UNREDEEMED_PRIZE]: (card) => Boolean(card.has_prize) && card.redeemed_prize === false,
  [ValueByFilter.WITHOUT_PRIZE]: (card) => !card.has_prize,
  [ValueByFilter.IN_RAFFLE]: (card) => card.associated_raffle === true,
  [ValueByFilter.NOT_IN_RAFFLE]: (card) => card.associated_raffle === false,
};

/** Returns the text key of a card's title. */
export function scratchTitleByPrizeRedeemed(hasPrize?: boolean, redeemed?: boolean) {
  if (!hasPrize) return 'scratchesList.cardTexts.main.withoutPrize';
  return redeemed ? 'scratchesList.cardTexts.main.redeemed' : 'scratchesList.cardTexts.main.unredeemed';
}
