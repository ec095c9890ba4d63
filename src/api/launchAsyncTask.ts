import type { AppThunk } from '@/app/store';
import { keep, keepAnswer, takeAnswer } from './ahead';
import type { Reader } from './answer';
import { type Method, addressOf, exchange } from './exchange';
import { type OnError, type OnSuccess, onResponse } from './onResponse';
import { type RequestType, isStartUp } from './requestTypes';

export type RequestOptions = {
  /** The customer's token; the anonymous one goes out when it is absent or empty. */
  token?: string | null;
  /** No dialog tells of an answer that nobody can use, and what is only read waits less. */
  isSilent?: boolean;
};

/** How long an answer may take, in milliseconds. The customer waits longer for what they have asked for. */
const SHORT_LIMIT = 10_000;
const LIMIT = 60_000;

/**
 * Sends one request and hands its answer to the callbacks. The promise settles after the callback has run;
 * it tells whether an answer came at all.
 */
export const launchAsyncTask =
  <Body>(
    tag: RequestType,
    method: Method,
    path: string,
    { token, isSilent }: RequestOptions,
    body: object | undefined,
    read: Reader<Body>,
    onError: OnError,
    onSuccess: OnSuccess<Body>,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const message = { tag, method, path, token, body };
    const address = addressOf(message, getState());
    const limit = (isSilent && method === 'GET') || isStartUp(tag) ? SHORT_LIMIT : LIMIT;
    // The same words for another customer, or at another address, are another question.
    const question = `${method} ${address} ${token}`;
    if (onSuccess === keep) {
      keepAnswer(question, exchange(message, address, limit));
      return true;
    }
    const answer = address ? await (takeAnswer(question) ?? exchange(message, address, limit)) : undefined;
    await dispatch(onResponse(tag, answer, read, onError, onSuccess, isSilent));
    return answer !== undefined;
  };
