import type { Cart } from '@/catalog/cart/cart.state';
import type { Reader } from '../catalog/products';
import type { Customer } from '../customers';
import { linesOf } from './lines';
import { rewardsOf } from './rewards';
import { cartOf } from './sums';

export type Shopper = Reader & { customer: Customer };

/** A customer's cart, with the rewards that their points pay for. */
export const cartFor = (shopper: Shopper): Cart => {
  const { id } = shopper.customer;
  return { ...cartOf(linesOf(id), shopper), vemitos_rewards_quote: rewardsOf(id, shopper.language) };
};
