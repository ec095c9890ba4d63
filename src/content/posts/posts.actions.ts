import type { Action } from '@reduxjs/toolkit';
import { ask } from '@/api/ask';
import type { Question } from '@/api/endpoint';
import { type Result, isFailed, withoutWords } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';

type Source<Answer> = {
  ask: (state: RootState) => Question<Answer>;
  busy: (on: boolean) => Action;
  succeeded: (answer: Answer) => Action;
  /** The type of the action that tells of a failure. */
  failed: string;
  /** Which post is asked for. The answer comes too late once another one has been chosen. */
  about?: (state: RootState) => unknown;
};

/** Reads posts into their slice, for the screen that shows them and says itself when there are none. */
export const readPosts =
  <Answer>({ ask: question, busy, succeeded, failed, about }: Source<Answer>) =>
  (): AppThunk<Promise<Result<Answer>>> =>
  async (dispatch, getState) => {
    const result = await dispatch(ask(question(getState()), { about, busy }));
    if (result.is === 'done') dispatch(succeeded(result.answer));
    if (isFailed(result)) dispatch({ type: failed });
    return withoutWords(result);
  };
