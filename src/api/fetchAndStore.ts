import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { LoadFailure } from './parser';
import { type QueryOptions, fetchQuery } from './fetchQuery';
import type { Query } from './endpoint';
import { type Result, isFailed, withoutMessage } from './result';

type StoreOptions<Answer> = QueryOptions & {
  succeeded: (answer: Answer) => Action;
  failed?: (why: LoadFailure) => Action;
  /** The page says itself that it has nothing to show: the backend's own words stand in no dialog beside it. */
  hidesMessage?: boolean;
};

/** Reads something into the state. A failure leaves what is there. */
export const fetchAndStore =
  <Answer>(
    question: Query<Answer>,
    { succeeded, failed, hidesMessage = false, ...options }: StoreOptions<Answer>,
  ): AppThunk<Promise<Result<Answer>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(question, options));
    if (result.is === 'done') dispatch(succeeded(result.data));
    if (isFailed(result) && failed) dispatch(failed(result.is));
    return hidesMessage ? withoutMessage(result) : result;
  };
