import { fetchQuery } from '@/api/fetchQuery';
import { getTotalVemitosInCheckout, getVemitosReward } from '@/api/checkout.endpoints';
import { type Failed, type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import {
  type ErrorResponse,
  getRewardsFailed,
  getRewardsSuccess,
  getTotalVemitosFailed,
  getTotalVemitosSuccess,
  setCheckoutState,
} from '@/checkout/checkout/checkout.state';
import { lessPoints } from './rewards.rules';

const errorOf = (failed: Failed): ErrorResponse =>
  failed.is === 'refused' ? { code: failed.code, message: failed.message } : {};

/** Reads what points can buy: all of it for the cart, what is left for the checkout. */
export const apiGetVemitosReward =
  (forCart?: boolean): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getVemitosReward(forCart), {
        busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingRewards', value }),
      }),
    );
    if (result.is === 'done') dispatch(getRewardsSuccess(result.data));
    if (isFailed(result)) dispatch(getRewardsFailed(errorOf(result)));
    return result;
  };

/** Reads the customer's points, and what the rewards in the cart leave of them. The cart brings points of its own. */
export const apiGetTotalVemitosInCheckout = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const result = await dispatch(
    fetchQuery(getTotalVemitosInCheckout(), {
      busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingTotalVemitosInCheckout', value }),
    }),
  );
  if (isFailed(result)) dispatch(getTotalVemitosFailed(errorOf(result)));
  if (result.is !== 'done') return result;
  dispatch(getTotalVemitosSuccess(result.data));
  const chosen = getState().CartReducer.cart?.vemitos_rewards_quote ?? [];
  const spent = chosen.reduce((sum, { vemitos_qty }) => sum + Number(vemitos_qty), 0);
  dispatch(setCheckoutState({ prop: 'totalVemitosUpdated', value: lessPoints(result.data.vemitos ?? 0, spent) }));
  return result;
};
