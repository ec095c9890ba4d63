import type { AppThunk } from '@/app/store';
import { type QueryOptions, type RequestOptions, sendRequest, watchSession } from './fetchQuery';
import type { Mutation } from './endpoint';
import { type MutationResult, type Failed, isFailed } from './result';
import { hasSessionExpired, showError } from './showError';
import { runInQueue } from './queue';
import { startBusy } from './pendingRequests';

type VerificationOptions =
  | {
      /**
       * Checks after a failure whether the backend applied the change all the same. The response may have got lost, or
       * a phone may have sent the request twice, and the backend refused the duplicate. Returns `undefined` if the app
       * can't find out.
       */
      wasApplied: (failed: Failed) => AppThunk<Promise<boolean | undefined>>;
    }
  /** The app can't check whether the change was applied. */
  | { unverifiable: true };

type MutationOptions = Omit<QueryOptions, 'staleIfChanged'> & RequestOptions & VerificationOptions;

/** Sends a change and returns its result. A customer's changes of one topic are sent one at a time. */
export const mutate =
  <Data>(mutation: Mutation<Data>, options: MutationOptions): AppThunk<Promise<MutationResult<Data>>> =>
  async (dispatch, getState, pendingRequests) => {
    const {
      topic: name = mutation.tag,
      busy,
      handledCodes = [],
      inBackground = false,
      showsError = !inBackground,
    } = options;
    const topic = pendingRequests.topic(name);
    const isSessionOver = watchSession(getState);

    const isHandled = (result: MutationResult<Data>) => result.is === 'refused' && handledCodes.includes(result.code);

    const sendAndVerify: AppThunk<Promise<MutationResult<Data>>> = async (dispatch) => {
      const result = await dispatch(sendRequest(mutation, { isRepeatable: 'wasApplied' in options, ...options }));
      if (isSessionOver() || !isFailed(result) || isHandled(result) || !('wasApplied' in options)) return result;
      const wasApplied = await dispatch(options.wasApplied(result));
      if (wasApplied === undefined) return { is: 'networkError', message: options.unknownMessage };
      return wasApplied ? { is: 'done' } : result;
    };

    const endBusy = dispatch(startBusy(topic, busy));
    try {
      // The check is part of the queued action: the next change waits for it, too.
      const queued = await dispatch(runInQueue(`change ${name}`, sendAndVerify));
      const result = queued && !isSessionOver() ? queued : ({ is: 'stale' } as const);
      if (result.is === 'done') topic.changeCount += 1;
      if ((showsError && !isHandled(result)) || hasSessionExpired(result, getState())) showError(result);
      return result;
    } finally {
      endBusy();
    }
  };
