import type { AppThunk, RootState } from '@/app/store';
import type { Result } from './result';

/**
 * For a change's `isDone`: reads, and looks whether the change is there, in the answer or in the state that has it by then.
 * Nothing comes back when it can't be read.
 */
export const fetchAndCheck =
  <Answer>(
    reading: AppThunk<Promise<Result<Answer> | undefined>>,
    isThere: (answer: Answer, state: RootState) => boolean | Promise<boolean>,
  ): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(reading);
    return result?.is === 'done' ? isThere(result.data, getState()) : undefined;
  };
