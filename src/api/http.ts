import type { RootState } from '@/app/store';
import { settings } from '@/platform/settings';
import { type RequestType, RequestTypes } from './requestTypes';

export type Method = 'DELETE' | 'GET' | 'POST' | 'PUT';

/** A finished exchange. */
export type HttpResponse = { status: number; data: unknown };

/** What goes over the line. */
export type HttpRequest = {
  tag: RequestType;
  method: Method;
  path: string;
  /** The customer's token; the anonymous one goes out when it is absent or empty. */
  token?: string | null;
  body?: object;
};

function baseOf(tag: RequestType, state: RootState): string {
  if (tag === RequestTypes.GET_URL) return settings.BASE_URL;
  if (tag === RequestTypes.GET_WIFI_URL_CONFIRMATION) return state.WifiReducer.url;
  return state.AppReducer.url;
}

/** No encoding keeps such a step from leading out of its place; nothing that the backend has is called so. */
const leadsAstray = (path: string) => /\/\.{1,2}(?=[/?]|$)/.test(path);

/** Where a message goes; nowhere while the backend isn't known. */
export function urlOf({ tag, path }: HttpRequest, state: RootState): string {
  if (leadsAstray(path)) return '';
  const base = baseOf(tag, state);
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

/** A record or a list that can't be read to its end was cut off on its way. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    if (/^\s*[{[]/.test(text)) throw error;
    return text;
  }
}

/**
 * Sends a message. There is no reply when the connection breaks, also within the answer, or when the whole takes longer
 * than so many milliseconds. Some phones never end an answer that has broken off: nobody waits for them.
 */
export async function fetchWithTimeout(
  message: HttpRequest,
  url: string,
  limit: number,
): Promise<HttpResponse | undefined> {
  const control = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, fail) => {
    timer = setTimeout(() => {
      control.abort();
      fail(new Error('It takes too long'));
    }, limit);
  });
  const talk = async () => {
    // No cookies: what one request gets must not go out with another's.
    const response = await fetch(url, {
      method: message.method,
      headers: headersOf(message),
      body: message.body && JSON.stringify(message.body),
      credentials: 'omit',
      signal: control.signal,
    });
    return { status: response.status, data: parse(await response.text()) };
  };
  try {
    return await Promise.race([talk(), tooLate]);
  } catch (error) {
    console.log('No answer from', url.split('?')[0], error);
    return undefined;
  } finally {
    clearTimeout(timer);
  }
}
