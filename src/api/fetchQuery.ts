import type { AppThunk, RootState } from '@/app/store';
import type { Operation, Query } from './endpoint';
import { type HttpRequest, urlOf, fetchWithTimeout } from './http';
import { type Result, isFailed, resultOf } from './result';
import { hasExpiredUnasked, showError } from './showError';
import { type Busy, startBusy } from './pendingRequests';

/** How long an answer may take, in milliseconds. The customer waits longer for what they have asked for. */
const SHORT_LIMIT = 10_000;
const LIMIT = 60_000;

export type QueryOptions = {
  /**
   * What the request is about. Of several readings of one topic only the newest counts, and what was read before a change
   * of it was saved is read again. Where nothing is said, each operation has a topic of its own.
   */
  topic?: string;
  /** What must still be so when the answer comes: the store, the form, the card on show. */
  staleIfChanged?: (state: RootState) => unknown;
  /** The feature's busy flag: on while the request runs, off whatever became of it. */
  busy?: Busy;
  /** The app does it by itself: it doesn't wait for long, and says nothing. */
  inBackground?: boolean;
  /** Whether the customer reads that it wasn't done. A reading says nothing where nothing is said: its page does. */
  showsError?: boolean;
};

export type RequestOptions = Pick<QueryOptions, 'inBackground'> & {
  /** Outcomes with a meaning of their own, which the asker looks after: `result.code` is one of them then. */
  handledCodes?: readonly string[];
  /** What the customer reads when nobody can tell whether a change was made that would come on top of itself. */
  unknownMessage?: string;
};

/** Tells whether the customer who asks has left. A guest who has logged in hasn't. */
export function watchSession(getState: () => RootState): () => boolean {
  const asker = getState().UserReducer.accessToken;
  return () => asker !== '' && getState().UserReducer.accessToken !== asker;
}

/** The same words for another customer, or at another address, are another question. */
const questionOf = ({ method, token }: HttpRequest, address: string) => `${method} ${address} ${token}`;

const messageOf = async <Answer>({ tag, method, build }: Operation<Answer>, state: RootState) => {
  const request = await build(state);
  return request && { tag, method, ...request };
};

/** Sends a request, and reads what became of it. Nothing is sent, and nobody hears of it, where there is nothing to ask. */
export const sendRequest =
  <Answer>(
    operation: Operation<Answer>,
    { handledCodes = [], inBackground }: RequestOptions,
  ): AppThunk<Promise<Result<Answer>>> =>
  async (_dispatch, getState, { prefetched }) => {
    const message = await messageOf(operation, getState());
    if (!message) return { is: 'stale' };
    const address = urlOf(message, getState());
    const known = questionOf(message, address);
    const reply =
      prefetched.get(known) ??
      (address ? fetchWithTimeout(message, address, inBackground ? SHORT_LIMIT : LIMIT) : undefined);
    prefetched.delete(known);
    return resultOf(await reply, { ...operation, handledCodes, hasSession: Boolean(message.token) });
  };

/** Sends a question before its time: who asks it next gets the answer, for once. */
export const prefetchQuery =
  (question: Query<unknown>): AppThunk<Promise<void>> =>
  async (_dispatch, getState, { prefetched }) => {
    const message = await messageOf(question, getState());
    const address = message && urlOf(message, getState());
    if (address) prefetched.set(questionOf(message, address), fetchWithTimeout(message, address, SHORT_LIMIT));
  };

/** What nobody has asked for by now would be old when somebody does. */
export const clearPrefetched =
  (): AppThunk =>
  (_dispatch, _getState, { prefetched }) =>
    prefetched.clear();

/** Reads something, and resolves to what became of it: `if (result.is === 'done') dispatch(store(result.answer))`. */
export const fetchQuery =
  <Answer>(question: Query<Answer>, options: QueryOptions = {}): AppThunk<Promise<Result<Answer>>> =>
  async (dispatch, getState, pendingRequests) => {
    const { topic: name = question.tag, staleIfChanged, busy, showsError = false } = options;
    const topic = pendingRequests.topic(name);
    const isSessionOver = watchSession(getState);
    const subject = staleIfChanged?.(getState());
    const number = ++topic.asked;

    const read = async (): Promise<Result<Answer>> => {
      const { saved } = topic;
      const result = await dispatch(sendRequest(question, options));
      const isNewest = number === topic.asked;
      // What stands in the place of an older answer is on its way: without it, there is none.
      const newest = isNewest || isSessionOver() ? undefined : await topic.newest;
      if (isSessionOver() || staleIfChanged?.(getState()) !== subject) return { is: 'stale' };
      if (!isNewest) return newest && isFailed(newest) ? newest : { is: 'stale' };
      // It may hold what was before the change.
      return saved === topic.saved || result.is !== 'done' ? result : read();
    };

    const end = dispatch(startBusy(topic, busy));
    const reading = read();
    topic.newest = reading.catch(() => undefined);
    try {
      const result = await reading;
      if (showsError || hasExpiredUnasked(result, getState())) showError(result);
      return result;
    } finally {
      end();
    }
  };
