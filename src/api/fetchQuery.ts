import type { AppThunk, RootState } from '@/app/store';
import type { Operation, Query } from './endpoint';
import { type HttpRequest, urlOf, fetchWithTimeout } from './http';
import { type Result, isFailed, toResult } from './result';
import { hasSessionExpired, showError } from './showError';
import { type SetBusy, startBusy } from './pendingRequests';

/** Timeouts in milliseconds. Customers wait longer for something that they have asked for. */
const TIMEOUT = 60_000;
const REPEATABLE_TIMEOUT = 30_000;
const BACKGROUND_TIMEOUT = 10_000;

export type QueryOptions = {
  /**
   * Names the data that the request reads or changes. Only the latest query of a topic counts. A query is sent again if
   * a change of its topic was saved in the meantime. Default: the operation's tag.
   */
  topic?: string;
  /** Selects state. If it has changed when the response arrives, the result is `stale`. */
  staleIfChanged?: (state: RootState) => unknown;
  /** Turns the feature's loading flag on while the request is pending. */
  busy?: SetBusy;
  /** Uses a short timeout: only for requests that nobody waits for. A failed change then usually opens no dialog. */
  inBackground?: boolean;
  /**
   * True if a failure opens a dialog. Default: true for changes, unless they are made `inBackground`. If a query fails,
   * its screen usually shows the error. The dialog about an expired session usually opens in any case.
   */
  showsError?: boolean;
};

export type RequestOptions = Pick<QueryOptions, 'inBackground'> & {
  /**
   * Error codes that the caller handles. With one of them, a response with status 200 is `refused`, too, and no dialog
   * opens.
   */
  handledCodes?: readonly string[];
  /** Error message if `wasApplied` returns `undefined`. Default: the one for a network error. */
  unknownMessage?: string;
  /** For a change that the app can check or the customer can repeat: uses a shorter timeout. */
  isRepeatable?: boolean;
};

/** Returns a function that returns true after a logout or a change of customer. A guest's login doesn't count. */
export function watchSession(getState: () => RootState): () => boolean {
  const startToken = getState().UserReducer.accessToken;
  return () => startToken !== '' && getState().UserReducer.accessToken !== startToken;
}

/** Identifies a prefetched response. Contains the token, so that no customer gets another's data. */
const getPrefetchKey = ({ method, token }: HttpRequest, url: string) => `${method} ${url} ${token}`;

const buildRequest = async <Data>({ tag, method, build }: Operation<Data>, state: RootState) => {
  const request = await build(state);
  return request && { tag, method, ...request };
};

/**
 * Sends one request, without the rules of `fetchQuery` and `mutate`. Uses a prefetched response, if there is one.
 * Returns `stale` if the operation has nothing to send.
 */
export const sendRequest =
  <Data>(
    operation: Operation<Data>,
    { handledCodes = [], inBackground, isRepeatable }: RequestOptions,
  ): AppThunk<Promise<Result<Data>>> =>
  async (_dispatch, getState, { prefetched }) => {
    const request = await buildRequest(operation, getState());
    if (!request) return { is: 'stale' };
    const url = urlOf(request, getState());
    const key = getPrefetchKey(request, url);
    const normalTimeout = isRepeatable ? REPEATABLE_TIMEOUT : TIMEOUT;
    const response =
      prefetched.get(key) ??
      (url ? fetchWithTimeout(request, url, inBackground ? BACKGROUND_TIMEOUT : normalTimeout) : undefined);
    prefetched.delete(key);
    return toResult(await response, { ...operation, handledCodes, hasSession: Boolean(request.token) });
  };

/** Sends a query before a screen needs it. The next identical query uses the response, once. */
export const prefetchQuery =
  (query: Query<unknown>): AppThunk<Promise<void>> =>
  async (_dispatch, getState, { prefetched }) => {
    const request = await buildRequest(query, getState());
    const url = request && urlOf(request, getState());
    if (url) prefetched.set(getPrefetchKey(request, url), fetchWithTimeout(request, url, TIMEOUT));
  };

/** Drops prefetched responses that nobody has used: they would be stale later. */
export const clearPrefetched =
  (): AppThunk =>
  (_dispatch, _getState, { prefetched }) =>
    prefetched.clear();

/**
 * Sends a GET and returns its result: `if (result.is === 'done') dispatch(setCartInfo(result.data))`. Ignores stale
 * responses: of several pending queries of one topic, only the latest returns data.
 */
export const fetchQuery =
  <Data>(query: Query<Data>, options: QueryOptions = {}): AppThunk<Promise<Result<Data>>> =>
  async (dispatch, getState, pendingRequests) => {
    const { topic: name = query.tag, staleIfChanged, busy, showsError = false } = options;
    const topic = pendingRequests.topic(name);
    const isSessionOver = watchSession(getState);
    const selected = staleIfChanged?.(getState());
    const number = ++topic.queryCount;
    const endPrevious = topic.endQuery;
    // A pending older query ends with this one. Somebody may wait for it: use the normal timeout.
    const inBackground = options.inBackground && !endPrevious;
    const newerQuery = new Promise<Result<unknown>>((resolve) => {
      topic.endQuery = resolve;
    });

    const fetchLatest = async (): Promise<Result<Data>> => {
      const { changeCount } = topic;
      const response = dispatch(sendRequest(query, { inBackground }));
      // Don't wait for this response once a newer query has ended.
      await Promise.race([response, newerQuery]);
      const isLatest = number === topic.queryCount;
      // If a newer query of the topic has been sent, wait for it: if it fails, this query returns the same failure.
      const newer = isLatest || isSessionOver() ? undefined : await newerQuery;
      if (isSessionOver() || staleIfChanged?.(getState()) !== selected) return { is: 'stale' };
      if (!isLatest) return newer && isFailed(newer) ? newer : { is: 'stale' };
      const result = await response;
      // Race condition: a change was saved meanwhile, and the response may be older than the change. Fetch again.
      return changeCount === topic.changeCount || result.is !== 'done' ? result : fetchLatest();
    };

    const endBusy = dispatch(startBusy(topic, busy));
    let result: Result<Data> = { is: 'stale' };
    try {
      result = await fetchLatest();
      if (showsError || hasSessionExpired(result, getState())) showError(result);
      return result;
    } finally {
      endPrevious?.(result);
      if (number === topic.queryCount) topic.endQuery = undefined;
      endBusy();
    }
  };
