import type { AppThunk } from '@/app/store';
import { type QueryOptions, type RequestOptions, sendRequest, watchSession } from './fetchQuery';
import type { Mutation } from './endpoint';
import { type MutationResult, type Failed, isFailed } from './result';
import { hasExpiredUnasked, showError } from './showError';
import { runInQueue } from './queue';
import { startBusy } from './pendingRequests';

type Proof =
  | {
      /**
       * Reads whether the change is there after all. Its answer may have got lost, and phones send by themselves again
       * what got none: that is refused then. Resolves to nothing when it can't be read now: what became of it is unknown.
       */
      wasApplied: (failed: Failed) => AppThunk<Promise<boolean | undefined>>;
    }
  /** What the backend answers, or that it doesn't, is all that there is to know. */
  | { unverifiable: true };

type MutationOptions = Omit<QueryOptions, 'staleIfChanged'> & RequestOptions & Proof;

/**
 * Sends a change, and resolves to what became of it. Changes of one topic go out one after the other. The customer reads
 * what was not done, unless the app does it by itself.
 */
export const mutate =
  <Answer>(change: Mutation<Answer>, options: MutationOptions): AppThunk<Promise<MutationResult<Answer>>> =>
  async (dispatch, getState, pendingRequests) => {
    const {
      topic: name = change.tag,
      busy,
      handledCodes = [],
      inBackground = false,
      showsError = !inBackground,
    } = options;
    const topic = pendingRequests.topic(name);
    const isSessionOver = watchSession(getState);

    const isOwn = (result: MutationResult<Answer>) => result.is === 'refused' && handledCodes.includes(result.code);

    const make: AppThunk<Promise<MutationResult<Answer>>> = async () => {
      const result = await dispatch(sendRequest(change, options));
      if (isSessionOver() || !isFailed(result) || isOwn(result) || !('wasApplied' in options)) return result;
      const wasApplied = await dispatch(options.wasApplied(result));
      if (wasApplied === undefined) return { is: 'networkError', message: options.unknownMessage };
      return wasApplied ? { is: 'done' } : result;
    };

    const end = dispatch(startBusy(topic, busy));
    try {
      // The next one waits until it is clear what became of this one, too.
      const made = await dispatch(runInQueue(`change ${name}`, make));
      const result = made && !isSessionOver() ? made : ({ is: 'stale' } as const);
      if (result.is === 'done') topic.saved += 1;
      if ((showsError && !isOwn(result)) || hasExpiredUnasked(result, getState())) showError(result);
      return result;
    } finally {
      end();
    }
  };
