/*
 * Turns the cart's product rewards into amount rows. Deliveries, coupons and unknown types get no
 * row.
 */
import { capitalizeFirstLetter } from '@/account/login/login.rules';
import { AmountRow } from '@/ui/kit/AmountRow';
import { formatEuros } from '@/ui/format/money';
import { PERCENTAGE_MAX, type Reward, RewardType } from './rewards.rules';

/**
 * The percentage is compared strictly: the number 100 shows zero euros, while other values, even
 * the string '100', leave the amount blank.
 */
type ProductsRewardsProps = { vemitosRewards?: readonly Reward[]; rewardsPercentage?: unknown };

/** Lists the rewards in the cart that are products. */
export const ProductsRewards = ({ vemitosRewards = [], rewardsPercentage }: ProductsRewardsProps) =>
  vemitosRewards
    .filter(({ type }) => type === RewardType.PRODUCT)
    .map(({ id, cart_text: text = '' }) => (
      <AmountRow
        amount={rewardsPercentage === PERCENTAGE_MAX ? formatEuros(0) : ''}
        key={id}
        label={capitalizeFirstLetter(text)}
      />
    ));
