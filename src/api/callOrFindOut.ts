import type { AppThunk } from '@/app/store';
import type { Send } from './attempt';
import { callApi, showLost } from './callApi';

/**
 * Sends a change, and resolves to whether it was done. When the answer got lost, `isDone` reads what it was to change:
 * the customer hears of a bad connection only if that doesn't show it.
 */
export const callOrFindOut =
  (send: Send, isDone: AppThunk<Promise<boolean>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    let isLost = false;
    const isAnswered = await dispatch(callApi(send, { onLost: () => void (isLost = true) }));
    if (!isLost) return isAnswered;
    const isDoneAfterAll = await dispatch(isDone);
    if (!isDoneAfterAll) showLost();
    return isDoneAfterAll;
  };
