import type { AppThunk, RootState } from '@/app/store';
import type { Result } from './result';

/**
 * For a change's `wasApplied`: fetches the data, and checks with `isApplied` whether it contains the change. Returns
 * `undefined` if the data can't be fetched.
 */
export const fetchAndCheck =
  <Data>(
    fetchData: AppThunk<Promise<Result<Data> | undefined>>,
    isApplied: (data: Data, state: RootState) => boolean | Promise<boolean>,
  ): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(fetchData);
    return result?.is === 'done' ? isApplied(result.data, getState()) : undefined;
  };
