import { type Id, optionalText, id, isSameId, record, text } from '@/api/parser';
import type { NumberLike } from '@/catalog/product/product.state';

export const RewardType = { PRODUCT: '0', DELIVERY: '1', COUPON: '2' } as const;

/** Value of the setting `rewardsPercentage` if points pay the whole price of a product. */
export const PERCENTAGE_MAX = 100;

/** Product, delivery or coupon that customers can buy with points. */
export type Reward = {
  id: Id;
  name: string;
  /** Price in points. */
  vemitos_qty?: NumberLike;
  cart_text?: string;
  /** Usually one of `RewardType`. The backend may add others. */
  type?: string;
};

/** Subtracts points, rounded to two decimals: 100 − 99.9 is 0.1 without a floating-point error. */
export const subtractPoints = (points: NumberLike, less: NumberLike): number =>
  Math.round(100 * (Number(points) - Number(less))) / 100;

export const isRewardSelected = ({ id }: Reward, chosen: readonly Reward[]): boolean =>
  chosen.some((reward) => isSameId(reward.id, id));

/** Returns the rewards that the points can pay for, in their order. */
export function getAffordableRewards(rewards: readonly Reward[], points: number): Reward[] {
  let left = points;
  return rewards.filter(({ vemitos_qty }) => {
    const price = Number(vemitos_qty) || 0;
    if (price > Math.max(left, 0)) return false;
    left = subtractPoints(left, price);
    return true;
  });
}

/** Replaces the first "[…]" of a text with a number. */
export const replaceVemitosQty = ({ qty = 0, textToReplace = '' }: { qty?: NumberLike; textToReplace?: string }) =>
  textToReplace.replace(/\[.*?\]/, () => String(qty));

export const parseReward = record<Reward>(
  { id, name: optionalText },
  { vemitos_qty: text, cart_text: text, type: text },
);
