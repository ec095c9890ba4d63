import type { Action, UnknownAction } from '@reduxjs/toolkit';
import type { AppDispatch, AppThunk, RootState } from '@/app/store';
import { watchSession } from './fetchQuery';
import type { PendingRequests } from './pendingRequests';

/** Creates a dispatch function whose thunks get `requests` as their third argument. */
function createDispatch(requests: PendingRequests, dispatch: AppDispatch, getState: () => RootState): AppDispatch {
  const inner = ((action: UnknownAction | AppThunk<unknown>) =>
    typeof action === 'function' ? action(inner, getState, requests) : dispatch(action)) as AppDispatch;
  return inner;
}

/**
 * Queues an action: a customer's actions in one queue run one at a time. If a running action dispatches another one in
 * its own queue, that one runs at once: otherwise the two would wait for each other forever. This only works with the
 * `dispatch` that the running action gets, not with an outer one. Returns `undefined` if the customer logs out before the
 * action starts. `busy` is on while the queue isn't empty.
 */
export const runInQueue =
  <Value>(
    queue: string,
    action: AppThunk<Promise<Value>>,
    busy?: (on: boolean) => Action,
  ): AppThunk<Promise<Value | undefined>> =>
  async (dispatch, getState, requests) => {
    if (requests.outerActions.some((outer) => outer.queue === queue && !outer.isOver)) return dispatch(action);
    const topic = requests.topic(queue);
    const { accessToken: token } = getState().UserReducer;
    const isSessionOver = watchSession(getState);
    const start = async () => {
      if (isSessionOver()) return undefined;
      const own = { queue, isOver: false };
      const outerActions = [...requests.outerActions, own];
      try {
        return await createDispatch({ ...requests, outerActions }, dispatch, getState)(action);
      } finally {
        own.isOver = true;
      }
    };
    if (busy) dispatch(busy(true));
    const previous = topic.lastAction;
    const end = previous?.token === token ? previous.end.then(start, start) : start();
    const last = { token, end };
    topic.lastAction = last;
    try {
      return await end;
    } finally {
      if (busy && topic.lastAction === last) dispatch(busy(false));
    }
  };
