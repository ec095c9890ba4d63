import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { apiGetVemitiosAboutToExpire } from '@/loyalty/vemitos/myVemitos.actions';
import { apiGetTotalVemitosInCheckout, apiGetVemitosReward } from './rewards.actions';
import { type Reward, isRewardSelected, subtractPoints } from './rewards.rules';

/** Fetches the points and rewards. Selects the rewards that are already in the cart. */
export const loadRewards = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch, getState) => {
  const chosen = getState().CartReducer.cart?.vemitos_rewards_quote ?? [];
  dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value: chosen }));
  void dispatch(apiGetVemitiosAboutToExpire());
  return Promise.all([dispatch(apiGetTotalVemitosInCheckout()), dispatch(apiGetVemitosReward())]);
};

/** Selects or deselects a reward. The payment step sends the selection. */
export const toggleReward =
  (reward: Reward): AppThunk =>
  (dispatch, getState) => {
    const { rewardsCurrentSelection: chosen, totalVemitosUpdated } = getState().CheckoutReducer;
    const isSelected = isRewardSelected(reward, chosen);
    const value = isSelected ? chosen.filter((other) => !isRewardSelected(other, [reward])) : [...chosen, reward];
    const points = Number(reward.vemitos_qty) || 0;
    dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value }));
    dispatch(
      setCheckoutState({
        prop: 'totalVemitosUpdated',
        value: subtractPoints(totalVemitosUpdated, isSelected ? -points : points),
      }),
    );
  };
