import type { Action } from '@reduxjs/toolkit';
import type { AppThunk } from '@/app/store';
import type { LoadFailure } from './parser';
import { type QueryOptions, fetchQuery } from './fetchQuery';
import type { Query } from './endpoint';
import { type Result, isFailed, withoutMessage } from './result';

type FetchAndStoreOptions<Data> = QueryOptions & {
  succeeded: (data: Data) => Action;
  failed?: (reason: LoadFailure) => Action;
  /** Drops the backend's error message: the screen shows its own. */
  hidesMessage?: boolean;
};

/** Sends a GET. Dispatches `succeeded` with the response's data, or `failed` with the reason of a failure. */
export const fetchAndStore =
  <Data>(
    query: Query<Data>,
    { succeeded, failed, hidesMessage = false, ...options }: FetchAndStoreOptions<Data>,
  ): AppThunk<Promise<Result<Data>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(query, options));
    if (result.is === 'done') dispatch(succeeded(result.data));
    if (isFailed(result) && failed) dispatch(failed(result.is));
    return hidesMessage ? withoutMessage(result) : result;
  };
