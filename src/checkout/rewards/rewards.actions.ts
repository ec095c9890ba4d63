/*
 * Fetches rewards and points and records the outcome in the checkout state. Both thunks also
 * return the result, so callers such as `deselectExpensiveRewards` can stop unless it is `done`.
 */
import { fetchQuery } from '@/api/fetchQuery';
import { type Failed, type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getTotalVemitosInCheckout, getVemitosReward } from '@/checkout/checkout.endpoints';
import {
  type ErrorResponse,
  getRewardsFailed,
  getRewardsSuccess,
  getTotalVemitosFailed,
  getTotalVemitosSuccess,
  setCheckoutState,
} from '@/checkout/checkout/checkout.state';
import { subtractPoints } from './rewards.rules';

/**
 * Only a refusal has a code and a message to pass on. Other failures become an empty object.
 */
const toErrorResponse = (failed: Failed): ErrorResponse =>
  failed.is === 'refused' ? { code: failed.code, message: failed.message } : {};

/** Fetches the rewards that points can buy: those for the cart screen, or those for the payment step. */
export const apiGetVemitosReward =
  (forCart?: boolean): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getVemitosReward(forCart), {
        busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingRewards', value }),
      }),
    );
    if (result.is === 'done') dispatch(getRewardsSuccess(result.data));
    // Not an `else` of the line above: a result that is neither done nor failed changes neither
    // the rewards nor the error.
    if (isFailed(result)) dispatch(getRewardsFailed(toErrorResponse(result)));
    return result;
  };

/**
 * Fetches the customer's points, including those that this cart earns, and subtracts the price of the rewards in the
 * cart.
 */
export const apiGetTotalVemitosInCheckout = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const result = await dispatch(
    fetchQuery(getTotalVemitosInCheckout(), {
      busy: (value: boolean) => setCheckoutState({ prop: 'isLoadingTotalVemitosInCheckout', value }),
    }),
  );
  if (isFailed(result)) dispatch(getTotalVemitosFailed(toErrorResponse(result)));
  if (result.is !== 'done') return result;
  dispatch(getTotalVemitosSuccess(result.data));
  // Read after the request, so a cart that changed in the meantime counts.
  const chosen = getState().CartReducer.cart?.vemitos_rewards_quote ?? [];
  // A missing or non-numeric price counts as 0, so that it can't turn the sum into NaN.
  const spent = chosen.reduce((sum, { vemitos_qty }) => sum + (Number(vemitos_qty) || 0), 0);
  // 400 points with a reward of 100 in the cart give 300. `selectRewards` later replaces this
  // value with one based on the current selection.
  dispatch(setCheckoutState({ prop: 'totalVemitosUpdated', value: subtractPoints(result.data.vemitos ?? 0, spent) }));
  return result;
};
