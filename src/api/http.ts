import type { RootState } from '@/app/store';
import { settings } from '@/platform/settings';
import { type RequestType, RequestTypes } from './requestTypes';

export type Method = 'DELETE' | 'GET' | 'POST' | 'PUT';

/** `data` is parsed JSON, or text. */
export type HttpResponse = { status: number; data: unknown };

export type HttpRequest = {
  tag: RequestType;
  method: Method;
  path: string;
  /** The customer's token. Without one, the backend gets the app's anonymous token. */
  token?: string | null;
  body?: object;
};

function baseUrlOf(tag: RequestType, state: RootState): string {
  if (tag === RequestTypes.GET_URL) return settings.BASE_URL;
  if (tag === RequestTypes.GET_WIFI_URL_CONFIRMATION) return state.WifiReducer.url;
  return state.AppReducer.url;
}

/** True for paths with "/../" or "/./", which lead to another resource. Percent-encoding an id doesn't prevent them. */
const hasDotSegment = (path: string) => /\/\.{1,2}(?=[/?]|$)/.test(path);

/** Returns an empty string while the backend's URL is unknown, and for an unsafe path. */
export function urlOf({ tag, path }: HttpRequest, state: RootState): string {
  if (hasDotSegment(path)) return '';
  const base = baseUrlOf(tag, state);
  return base && path ? `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}` : base;
}

function headersOf({ tag, token }: HttpRequest): HeadersInit {
  // The shop's Wi-Fi portal isn't the backend: it gets no token.
  if (tag === RequestTypes.GET_WIFI_URL_CONFIRMATION) return {};
  return {
    Authorization: `Bearer ${token || settings.APP_ACCESS_TOKEN_ANONIMOUS}`,
    'Content-Type': 'application/json',
  };
}

/**
 * Parses JSON, and returns other text unchanged. Throws if JSON is malformed, for example because the connection was
 * lost. The error is logged, so it doesn't contain the text, unlike that of `JSON.parse`.
 */
function parseBody(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    if (/^\s*[{[]/.test(text)) throw new Error('Malformed JSON');
    return text;
  }
}

async function send(request: HttpRequest, url: string, signal: AbortSignal): Promise<HttpResponse> {
  const response = await fetch(url, {
    method: request.method,
    headers: headersOf(request),
    body: request.body && JSON.stringify(request.body),
    // No cookies: the token alone identifies the customer.
    credentials: 'omit',
    signal,
  });
  return { status: response.status, data: parseBody(await response.text()) };
}

/** A GET without a response after this time, in milliseconds, is sent once more. */
const REPEAT_AFTER = 10_000;

/**
 * Sends a request. Returns `undefined` if the connection is lost or the timeout (in milliseconds) has passed, also
 * while the response's body is loading. The timeout also works if `abort` doesn't end the request. A GET without a
 * response is sent once more, because the connection may be dead; the first response counts.
 */
export async function fetchWithTimeout(
  request: HttpRequest,
  url: string,
  timeout: number,
): Promise<HttpResponse | undefined> {
  const pending = new Set<AbortController>();
  const timers: ReturnType<typeof setTimeout>[] = [];
  try {
    return await new Promise((resolve, reject) => {
      const attempt = async () => {
        const controller = new AbortController();
        pending.add(controller);
        try {
          resolve(await send(request, url, controller.signal));
        } catch (error) {
          if (pending.size === 1) reject(error);
        } finally {
          pending.delete(controller);
        }
      };
      void attempt();
      if (request.method === 'GET' && timeout > REPEAT_AFTER)
        timers.push(setTimeout(() => void attempt(), REPEAT_AFTER));
      timers.push(setTimeout(() => reject(new Error('Timeout')), timeout));
    });
  } catch (error) {
    // Don't log the URL: it may contain personal data, such as a gift card's number.
    console.log('No response:', request.tag, error);
    return undefined;
  } finally {
    for (const timer of timers) clearTimeout(timer);
    for (const controller of pending) controller.abort();
  }
}
