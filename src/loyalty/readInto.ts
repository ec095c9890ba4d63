import type { Action } from '@reduxjs/toolkit';
import type { LoadFailure } from '@/api/answer';
import { type Asking, ask } from '@/api/ask';
import type { Question } from '@/api/endpoint';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';

type Reading<Answer> = Pick<Asking, 'busy' | 'topic'> & {
  succeeded: (answer: Answer) => Action;
  failed?: (why: LoadFailure) => Action;
};

/** Reads something into the state. A failure leaves what is there. */
export const readInto =
  <Answer>(
    question: Question<Answer>,
    { succeeded, failed, ...asking }: Reading<Answer>,
  ): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(ask(question, asking));
    if (result.is === 'done') dispatch(succeeded(result.answer));
    if (isFailed(result) && failed) dispatch(failed(result.is));
    return result;
  };
