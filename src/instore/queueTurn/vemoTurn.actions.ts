import type { OnFailed } from '@/api/answer';
import { attempt } from '@/api/attempt';
import { callApi, showFailure } from '@/api/callApi';
import { makeTurns } from '@/api/inTurn';
import { getVemoTurn, postVemoTurn } from '@/api/instore.endpoints';
import type { Failure } from '@/api/onResponse';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk, RootState } from '@/app/store';
import { holdsNumber } from './vemoTurn.rules';
import {
  type VemoTurnAnswer,
  type VemoTurnItem,
  getVemoTurnFailed,
  getVemoTurnSuccess,
  postVemoTurnFailed,
  postVemoTurnSuccess,
  setLoadingState,
} from './vemoTurn.state';

/** Closes the scene that shows the queues: it has no use once the backend refuses them. */
type Close = () => void;

const refuse = (failure: Failure, close: Close) => {
  showFailure(failure);
  close();
};

const shopCodeOf = ({ UserExtraInfoReducer }: RootState): string => UserExtraInfoReducer.w540StoreCode;

/** Grows when a number begins to be taken, and when that has ended. */
let changes = 0;

/**
 * Reads the queues at the counters of the customer's shop. An answer from before a number was taken, or from another shop,
 * is out of date: they are read anew.
 */
export const apiGetVemoTurn =
  (close: Close, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const now = () => `${changes} ${shopCodeOf(getState())}`;
    const asked = now();
    const ifCurrent = async (act: () => void) => {
      if (asked === now()) act();
      else await dispatch(apiGetVemoTurn(close, onFailed));
    };
    return dispatch(
      callApi(getVemoTurn, {
        onSuccess: (answer) => ifCurrent(() => dispatch(getVemoTurnSuccess(answer))),
        onError: (failure) =>
          ifCurrent(() => {
            dispatch(getVemoTurnFailed());
            refuse(failure, close);
          }),
        onFailed,
      }),
    );
  };

/** Numbers are taken one after the other: each answer is then the list as it is. */
const { inTurn } = makeTurns(setLoadingState);

const isSection =
  (item?: VemoTurnItem) =>
  ({ section_id }: VemoTurnItem): boolean =>
    !item || String(section_id) === String(item.section_id);

const report =
  ({ vemoturns = [] }: VemoTurnAnswer, item: VemoTurnItem): AppThunk =>
  (dispatch) => {
    const taken = vemoturns.findLast(isSection(item));
    if (taken)
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventVemoTurn, turnId: taken.user_turn_value }));
  };

/** Takes a number at a counter, or at all of them. */
export const apiPostVemoTurn = (close: Close, item?: VemoTurnItem): AppThunk<Promise<unknown>> =>
  inTurn(async (dispatch, getState) => {
    const shopCode = shopCodeOf(getState());
    const ifCurrent = (act: () => void) => void (shopCodeOf(getState()) === shopCode && act());
    const isHeld = () => {
      const queues = getState().VemoTurnReducer.dataVemoTurn.filter(isSection(item));
      return shopCodeOf(getState()) === shopCode && queues.length > 0 && queues.every(holdsNumber);
    };
    // The one before may have been for the same counter.
    if (isHeld()) return;
    changes += 1;
    const { answer, explain } = await dispatch(
      attempt(
        (onError, onSuccess) => postVemoTurn(item, onError, onSuccess),
        (failure) => {
          dispatch(postVemoTurnFailed());
          refuse(failure, () => ifCurrent(close));
        },
      ),
    );
    changes += 1;
    if (answer) {
      ifCurrent(() => dispatch(postVemoTurnSuccess(answer)));
      if (item) dispatch(report(answer, item));
    }
    if (!explain) return;
    // A phone sends by itself again what got no answer, and hears then that the customer has a number already.
    const onSuccess = (answer: VemoTurnAnswer) => ifCurrent(() => dispatch(getVemoTurnSuccess(answer)));
    const isKnown = await dispatch(callApi(getVemoTurn, { onSuccess, onError: () => undefined }));
    if (!isKnown || !isHeld()) explain();
  });
