import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import { watchCustomer } from './ask';

/**
 * Runs actions that concern one thing one after the other, so that each finds it as the one before has left it. What waits
 * when its customer leaves isn't run any more (nothing comes back then), and the next customer doesn't wait for it. Never
 * wait for one turn within another of the same name. `busy` is told when there is a turn, and when there is no more.
 */
export const inTurn =
  <Value>(
    name: string,
    action: AppThunk<Promise<Value>>,
    busy?: (on: boolean) => Action,
  ): AppThunk<Promise<Value | undefined>> =>
  async (dispatch, getState, underWay) => {
    const topic = underWay.topic(name);
    const { accessToken: asker } = getState().UserReducer;
    const hasLeft = watchCustomer(getState);
    const start = async () => (hasLeft() ? undefined : dispatch(action));
    if (busy) dispatch(busy(true));
    const before = topic.lastTurn;
    const end = before?.asker === asker ? before.end.then(start, start) : start();
    const own = { asker, end };
    topic.lastTurn = own;
    try {
      return await end;
    } finally {
      if (busy && topic.lastTurn === own) dispatch(busy(false));
    }
  };
