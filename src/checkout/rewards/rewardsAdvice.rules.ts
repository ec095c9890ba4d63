import { strings } from '@/ui/texts';
import { type Reward, isChosen } from './rewards.rules';

type Selection = { selectedArray?: readonly Reward[]; rewardsArray?: readonly Reward[] };

/** The rewards that aren't chosen yet. */
export const filterBySelectedArray = ({ selectedArray = [], rewardsArray = [] }: Selection): Reward[] =>
  rewardsArray.filter((reward) => !isChosen(reward, selectedArray));

/** Tells the rewards that the points pay for from those that need more. One that needs none is no advice. */
export function splitByPoints(rewards: readonly Reward[], points: number) {
  const priced = rewards.filter(({ vemitos_qty }) => vemitos_qty);
  const isPaid = ({ vemitos_qty }: Reward) => Number(vemitos_qty) <= points;
  return {
    vemitosToRedeem: priced.filter(isPaid),
    vemitosMissingToRedeem: priced.filter((reward) => !isPaid(reward)),
  };
}

/** The rewards that need the fewest points, and how many. None while one of them has points that are no number. */
export function getSortedAndFilteredArray(list: readonly Reward[] = []): { arr: Reward[]; minValue: number } {
  const minValue = Math.min(...list.map(({ vemitos_qty }) => Number(vemitos_qty)));
  if (!Number.isFinite(minValue)) return { arr: [], minValue: 0 };
  return { arr: list.filter(({ vemitos_qty }) => Number(vemitos_qty) === minValue), minValue };
}

export function getVemitosText({ totalVemitos = 0 }): string {
  if (!totalVemitos) return '';
  return strings(totalVemitos > 1 ? 'cart.rewards.vemitos' : 'cart.rewards.vemito', { qty: totalVemitos });
}

/** "A, B or C". */
export function getRewardsText(rewards: readonly Reward[]): string {
  const texts = rewards.map(({ cart_text = '' }) => cart_text);
  const last = texts.slice(-2).join(` ${strings('cart.rewards.or')} `);
  return [...texts.slice(0, -2), last].join(', ');
}
