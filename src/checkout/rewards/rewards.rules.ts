import { type Id, anyText, id, isSameId, oneOf, record, text } from '@/api/parser';
import type { NumberText } from '@/catalog/product/product.state';

/** What a reward gives. */
export const RewardType = { PRODUCT: '0', DELIVERY: '1', COUPON: '2' } as const;
export type RewardType = (typeof RewardType)[keyof typeof RewardType];

/** Of the price of a product: points have paid for all of it. */
export const PERCENTAGE_MAX = 100;

/** Something that the customer's points can buy. */
export type Reward = {
  id: Id;
  name: string;
  /** The points that it needs. */
  vemitos_qty?: NumberText;
  cart_text?: string;
  type: RewardType;
};

/** Points come in parts, too: 100 less 99.9 is 0.1, and no long fraction. */
export const lessPoints = (points: NumberText, less: NumberText): number =>
  Math.round(100 * (Number(points) - Number(less))) / 100;

export const isChosen = ({ id }: Reward, chosen: readonly Reward[]): boolean =>
  chosen.some((reward) => isSameId(reward.id, id));

/** Puts a number in the place of the first "[…]" of a text. */
export const replaceVemitosQty = ({ qty = 0, textToReplace = '' }: { qty?: NumberText; textToReplace?: string }) =>
  textToReplace.replace(/\[.*?\]/, () => String(qty));

export const parseReward = record<Reward>(
  { id, name: anyText, type: oneOf(...Object.values(RewardType)) },
  { vemitos_qty: text, cart_text: text },
);
