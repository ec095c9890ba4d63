import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showWords } from '@/api/callApi';
import { getTotalVemitosInCheckout, getVemitosReward } from '@/api/checkout.endpoints';
import { type Failure, answerOf } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import {
  type ErrorAnswer,
  getRewardsFailed,
  getRewardsSuccess,
  getTotalVemitosFailed,
  getTotalVemitosSuccess,
  setCheckoutState,
} from '@/checkout/checkout/checkout.state';
import { lessPoints } from './rewards.rules';

const errorOf = (failure: unknown): ErrorAnswer => {
  const { code, message } = answerOf(failure).outcome;
  return { code: String(code ?? ''), message };
};

/** Who asks why it failed says so where the answer is missing. */
const tellFailure = (failure: Failure, onFailed?: OnFailed) => (onFailed ? showWords : showFailure)(failure);

/** Reads what points can buy: all of it for the cart, what is left for the checkout. */
export const apiGetVemitosReward =
  (forCart?: boolean, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getVemitosReward(forCart, onError, onSuccess), {
        busy: (value) => setCheckoutState({ prop: 'isLoadingRewards', value }),
        onSuccess: (answer) => void dispatch(getRewardsSuccess(answer)),
        onError: (failure) => {
          dispatch(getRewardsFailed(errorOf(failure)));
          tellFailure(failure, onFailed);
        },
        onFailed,
      }),
    );

let readings = 0;

/**
 * Reads the customer's points, and what the rewards in the cart leave of them. Only the last reading counts: the cart,
 * which has points of its own, has changed since the others.
 */
export const apiGetTotalVemitosInCheckout =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const reading = ++readings;
    const isLast = () => reading === readings;
    return dispatch(
      callApi(getTotalVemitosInCheckout, {
        busy: (value) => (dispatch) => {
          if (isLast()) dispatch(setCheckoutState({ prop: 'isLoadingTotalVemitosInCheckout', value }));
        },
        onSuccess: (answer) => {
          if (!isLast()) return;
          dispatch(getTotalVemitosSuccess(answer));
          const chosen = getState().CartReducer.cart?.vemitos_rewards_quote ?? [];
          const spent = chosen.reduce((sum, { vemitos_qty }) => sum + Number(vemitos_qty), 0);
          dispatch(setCheckoutState({ prop: 'totalVemitosUpdated', value: lessPoints(answer.vemitos ?? 0, spent) }));
        },
        onError: (failure) => {
          dispatch(getTotalVemitosFailed(errorOf(failure)));
          tellFailure(failure, onFailed);
        },
        onFailed,
      }),
    );
  };
