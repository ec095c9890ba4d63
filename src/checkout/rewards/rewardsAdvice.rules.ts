import { strings } from '@/ui/texts';
import { type Reward, isRewardSelected } from './rewards.rules';

type RewardLists = { selectedArray?: readonly Reward[]; rewardsArray?: readonly Reward[] };

/** Returns the rewards that aren't selected. */
export const filterBySelectedArray = ({ selectedArray = [], rewardsArray = [] }: RewardLists): Reward[] =>
  rewardsArray.filter((reward) => !isRewardSelected(reward, selectedArray));

/** Splits the rewards into affordable ones and those that need more points. Drops rewards without a price. */
export function splitByPoints(rewards: readonly Reward[], points: number) {
  const priced = rewards.filter(({ vemitos_qty }) => vemitos_qty && Number(vemitos_qty) !== 0);
  const isAffordable = ({ vemitos_qty }: Reward) => Number(vemitos_qty) <= points;
  return {
    vemitosToRedeem: priced.filter(isAffordable),
    vemitosMissingToRedeem: priced.filter((reward) => !isAffordable(reward)),
  };
}

/** Returns the cheapest rewards and their price. Returns none if any price is not a number. */
export function getSortedAndFilteredArray(list: readonly Reward[] = []): { arr: Reward[]; minValue: number } {
  const minValue = Math.min(...list.map(({ vemitos_qty }) => Number(vemitos_qty)));
  if (!Number.isFinite(minValue)) return { arr: [], minValue: 0 };
  return { arr: list.filter(({ vemitos_qty }) => Number(vemitos_qty) === minValue), minValue };
}

export function getVemitosText({ totalVemitos = 0 }): string {
  if (!totalVemitos) return '';
  return strings(totalVemitos > 1 ? 'cart.rewards.vemitos' : 'cart.rewards.vemito', { qty: totalVemitos });
}

/** Joins the texts of the rewards: "A, B or C". */
export function getRewardsText(rewards: readonly Reward[]): string {
  const texts = rewards.map(({ cart_text = '' }) => cart_text);
  const last = texts.slice(-2).join(` ${strings('cart.rewards.or')} `);
  return [...texts.slice(0, -2), last].join(', ');
}
