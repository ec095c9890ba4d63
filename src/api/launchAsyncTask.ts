import type { AppThunk, RootState } from '@/app/store';
import { settings } from '@/platform/settings';
import { keep, keepAnswer, takeAnswer } from './ahead';
import type { Reader } from './answer';
import { type Answer, type OnError, type OnSuccess, onResponse } from './onResponse';
import { type RequestType, RequestTypes, isStartUp } from './requestTypes';

export type Method = 'DELETE' | 'GET' | 'POST' | 'PUT';

export type RequestOptions = {
  /** The customer's token; the anonymous one goes out when it is absent or empty. */
  token?: string | null;
  /** No dialog tells of an answer that nobody can use, and what is only read waits less. */
  isSilent?: boolean;
};

/** How long an answer may take, in milliseconds. The customer waits longer for what they have asked for. */
const SHORT_LIMIT = 10_000;
const LIMIT = 60_000;

function baseOf(tag: RequestType, state: RootState): string {
  if (tag === RequestTypes.GET_URL) return settings.BASE_URL;
  if (tag === RequestTypes.GET_WIFI_URL_CONFIRMATION) return state.WifiReducer.url;
  return state.AppReducer.url;
}

function addressOf(base: string, path: string): string {
  if (path === '') return base;
  return `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
}

function headersOf(tag: RequestType, token: string | null | undefined): HeadersInit {
  // The shop's Wi-Fi portal isn't the backend: it gets no token.
  if (tag === RequestTypes.GET_WIFI_URL_CONFIRMATION) return {};
  return {
    Authorization: `Bearer ${token || settings.APP_ACCESS_TOKEN_ANONIMOUS}`,
    'Content-Type': 'application/json',
  };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

async function exchange(address: string, options: RequestInit, limit: number): Promise<Answer | undefined> {
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), limit);
  try {
    // No cookies: what one request gets must not go out with another's.
    const response = await fetch(address, { ...options, credentials: 'omit', signal: control.signal });
    return { status: response.status, data: parse(await response.text()) };
  } catch (error) {
    console.log('No answer from', address.split('?')[0], error);
    return undefined;
  } finally {
    clearTimeout(timer);
  }
}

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
    const base = baseOf(tag, getState());
    const address = addressOf(base, path);
    const ask = () =>
      exchange(
        address,
        { method, headers: headersOf(tag, token), body: body && JSON.stringify(body) },
        (isSilent && method === 'GET') || isStartUp(tag) ? SHORT_LIMIT : LIMIT,
      );
    // The same words for another customer, or at another address, are another question.
    const question = `${method} ${address} ${token}`;
    if (onSuccess === keep) {
      keepAnswer(question, ask());
      return true;
    }
    const answer = base ? await (takeAnswer(question) ?? ask()) : undefined;
    await dispatch(onResponse(tag, answer, read, onError, onSuccess, isSilent));
    return answer !== undefined;
  };
