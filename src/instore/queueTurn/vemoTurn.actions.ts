import { isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type Result, hasNoResponse, isFailed, withoutMessage } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk, RootState } from '@/app/store';
import { getVemoTurn, postVemoTurn } from '../instore.endpoints';
import { hasOwnNumber } from './vemoTurn.rules';
import {
  type VemoTurnResponse,
  type VemoTurnItem,
  getVemoTurnFailed,
  getVemoTurnSuccess,
  postVemoTurnFailed,
  postVemoTurnSuccess,
  setLoadingState,
  setVemoTurnState,
} from './vemoTurn.state';

/** Closes the screen with the queues. Called after the backend has refused a request. */
type CloseCallback = () => void;

const queuesTopic = 'queues';

const getCurrentShopCode = ({ UserExtraInfoReducer }: RootState): string => UserExtraInfoReducer.w540StoreCode;

/** Remembers whether the customer has a number in the current shop: the phone then keeps this shop. */
const rememberNumberShop = (): AppThunk => (dispatch, getState) => {
  const hasNumber = getState().VemoTurnReducer.dataVemoTurn.some(hasOwnNumber);
  const value = hasNumber ? { code: getCurrentShopCode(getState()), seenAt: Date.now() } : null;
  dispatch(setVemoTurnState({ prop: 'numberShop', value }));
};

const fetchQueues = (): AppThunk<Promise<Result<VemoTurnResponse>>> => async (dispatch) => {
  const result = await dispatch(fetchQuery(getVemoTurn(), { topic: queuesTopic, staleIfChanged: getCurrentShopCode }));
  if (result.is === 'done') {
    dispatch(getVemoTurnSuccess(result.data));
    dispatch(rememberNumberShop());
  }
  return result;
};

/** Fetches the queues at the counters of the current shop. */
export const apiGetVemoTurn =
  (close: CloseCallback): AppThunk<Promise<Result<VemoTurnResponse>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQueues());
    if (isRefusal(result)) {
      dispatch(getVemoTurnFailed());
      showError(result);
      close();
    }
    return withoutMessage(result);
  };

/** Returns the queue at the counter of `item`, or all queues without `item`. */
const getMatchingQueues = ({ VemoTurnReducer }: RootState, item?: VemoTurnItem): VemoTurnItem[] =>
  VemoTurnReducer.dataVemoTurn.filter(({ section_id }) => !item || isSameId(section_id, item.section_id));

/**
 * Takes a number at the counter of `item`, or without `item` at every counter. Requests run one after the other, so
 * that nobody gets two numbers at the same counter.
 */
export const apiPostVemoTurn = (close: CloseCallback, item?: VemoTurnItem): AppThunk<Promise<unknown>> =>
  runInQueue(
    'taking numbers',
    async (dispatch, getState) => {
      const shopCode = getCurrentShopCode(getState());
      const isCurrent = () => getCurrentShopCode(getState()) === shopCode;
      const hasNumber = () => {
        const queues = getMatchingQueues(getState(), item);
        return isCurrent() && queues.length > 0 && queues.every(hasOwnNumber);
      };
      if (hasNumber()) return;
      const wasApplied = () => async () => {
        const result = await dispatch(fetchQueues());
        return hasNoResponse(result) ? undefined : hasNumber();
      };
      const result = await dispatch(mutate(postVemoTurn(item), { topic: queuesTopic, wasApplied }));
      if (isFailed(result)) dispatch(postVemoTurnFailed());
      if (!isCurrent()) return;
      if (isRefusal(result)) close();
      if (result.is !== 'done') return;
      if (result.data) {
        dispatch(postVemoTurnSuccess(result.data));
        dispatch(rememberNumberShop());
      }
      const taken = item && getMatchingQueues(getState(), item).at(-1);
      if (taken)
        dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventVemoTurn, turnId: taken.user_turn_value }));
    },
    setLoadingState,
  );
