import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { apiGetVemitiosAboutToExpire } from '@/loyalty/vemitos/myVemitos.actions';
import { apiGetTotalVemitosInCheckout, apiGetVemitosReward } from './rewards.actions';
import { type Reward, isChosen, lessPoints } from './rewards.rules';

/** Fetches the points and rewards. Selects the rewards that are already in the cart. */
export const openRewards = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch, getState) => {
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
    const isTicked = isChosen(reward, chosen);
    const value = isTicked ? chosen.filter((other) => !isChosen(other, [reward])) : [...chosen, reward];
    const points = Number(reward.vemitos_qty) || 0;
    dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value }));
    dispatch(
      setCheckoutState({
        prop: 'totalVemitosUpdated',
        value: lessPoints(totalVemitosUpdated, isTicked ? -points : points),
      }),
    );
  };
