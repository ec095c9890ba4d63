import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { apiGetVemitiosAboutToExpire } from '@/loyalty/vemitos/myVemitos.actions';
import { strings } from '@/ui/texts';
import { apiGetTotalVemitosInCheckout, apiGetVemitosReward } from './rewards.actions';
import { type Reward, getAffordableRewards, isRewardSelected, subtractPoints } from './rewards.rules';

/** Selects rewards. The payment step sends the selection. */
const selectRewards =
  (rewards: Reward[]): AppThunk =>
  (dispatch, getState) => {
    const price = rewards.reduce((sum, { vemitos_qty }) => sum + (Number(vemitos_qty) || 0), 0);
    const left = subtractPoints(getState().CheckoutReducer.totalVemitosInCheckout, price);
    dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value: rewards }));
    dispatch(setCheckoutState({ prop: 'totalVemitosUpdated', value: left }));
  };

/** Selects the rewards that are already in the cart. */
export const selectRewardsOfCart = (): AppThunk => (dispatch, getState) => {
  const value = getState().CartReducer.cart?.vemitos_rewards_quote ?? [];
  dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value }));
};

/**
 * Fetches the customer's points. Deselects the rewards that cost more, and shows which: the cart earns fewer points than
 * before, or another device has spent some. Returns true if there were any.
 */
export const deselectExpensiveRewards = (): AppThunk<Promise<Result<boolean>>> => async (dispatch, getState) => {
  const result = await dispatch(apiGetTotalVemitosInCheckout());
  if (result.is !== 'done') return result;
  const { rewardsCurrentSelection: chosen, totalVemitosInCheckout: points } = getState().CheckoutReducer;
  const affordable = getAffordableRewards(chosen, points);
  dispatch(selectRewards(affordable));
  const dropped = chosen.filter((reward) => !affordable.includes(reward)).map(({ name }) => name);
  if (dropped.length > 0)
    AlertManager.singleAlert(strings('checkout.rewards.tooExpensive', { rewards: dropped.join(', ') }));
  return { is: 'done', data: dropped.length > 0 };
};

/** Fetches the rewards. Deselects those that have ended, and shows which. Returns true if there were any. */
export const deselectEndedRewards = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { is } = await dispatch(apiGetVemitosReward());
  if (is !== 'done') return false;
  const { rewards, rewardsCurrentSelection: chosen } = getState().CheckoutReducer;
  const ended = chosen.filter((reward) => !isRewardSelected(reward, rewards));
  if (ended.length === 0) return false;
  dispatch(selectRewards(chosen.filter((reward) => !ended.includes(reward))));
  AlertManager.singleAlert(strings('checkout.rewards.ended', { rewards: ended.map(({ name }) => name).join(', ') }));
  return true;
};

/** Fetches the points and rewards, and deselects the rewards that the customer can't afford any more. */
export const loadRewards = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) => {
  void dispatch(apiGetVemitiosAboutToExpire());
  return Promise.all([dispatch(deselectExpensiveRewards()), dispatch(apiGetVemitosReward())]);
};

export const toggleReward =
  (reward: Reward): AppThunk =>
  (dispatch, getState) => {
    const { rewardsCurrentSelection: chosen } = getState().CheckoutReducer;
    const others = chosen.filter((other) => !isRewardSelected(other, [reward]));
    dispatch(selectRewards(isRewardSelected(reward, chosen) ? others : [...chosen, reward]));
  };
