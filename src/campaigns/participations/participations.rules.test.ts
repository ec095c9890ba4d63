/*
 * Runs each filter over the same five cards and compares the names of those that pass.
 */
import { ValueByFilter, actionByFilter } from './participations.rules';

/**
 * The keys double as participation ids and as the names in the expected lists. `lost` has
 * `redeemed_prize: true` without a prize, which proves that the filter for redeemed prizes checks
 * `has_prize`, too.
 */
const cards = {
  redeemed: { has_prize: true, redeemed_prize: true, associated_raffle: true },
  unredeemed: { has_prize: true, redeemed_prize: false, associated_raffle: false },
  lost: { has_prize: false, redeemed_prize: true, associated_raffle: true },
  untold: {},
  untoldPrize: { has_prize: true },
};

test.each<[keyof typeof ValueByFilter, shown: (keyof typeof cards)[]]>([
  ['ALL_PARTICIPATIONS', ['redeemed', 'unredeemed', 'lost', 'untold', 'untoldPrize']],
  ['REDEEMED_PRIZE', ['redeemed']],
  ['UNREDEEMED_PRIZE', ['unredeemed']],
  ['WITHOUT_PRIZE', ['lost', 'untold']],
  ['IN_RAFFLE', ['redeemed', 'lost']],
  ['NOT_IN_RAFFLE', ['unredeemed']],
])('the filter %s shows the right cards, even if fields are missing', (filter, shown) => {
  const isShown = actionByFilter[ValueByFilter[filter]];
  const names = Object.entries(cards)
    .filter(([participation_id, card]) => isShown({ participation_id, ...card }))
    .map(([name]) => name);
  // `toEqual` compares the order as well, so the expected names must follow the order in `cards`.
  expect(names).toEqual(shown);
});
