import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { LoadFailure } from './answer';
import { type Asking, ask } from './ask';
import type { Question } from './endpoint';
import { type Result, isFailed } from './result';

type Reading<Answer> = Asking & {
  succeeded: (answer: Answer) => Action;
  failed?: (why: LoadFailure) => Action;
};

/** Reads something into the state. A failure leaves what is there. */
export const readInto =
  <Answer>(
    question: Question<Answer>,
    { succeeded, failed, ...asking }: Reading<Answer>,
  ): AppThunk<Promise<Result<Answer>>> =>
  async (dispatch) => {
    const result = await dispatch(ask(question, asking));
    if (result.is === 'done') dispatch(succeeded(result.answer));
    if (isFailed(result) && failed) dispatch(failed(result.is));
    return result;
  };
