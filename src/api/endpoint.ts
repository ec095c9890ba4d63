import type { AppThunk, RootState } from '@/app/store';
import { type Reader, record } from './answer';
import { type Method, launchAsyncTask } from './launchAsyncTask';
import type { OnError, OnSuccess } from './onResponse';
import type { RequestType } from './requestTypes';

/** The action that sends a request; it knows what the backend answers. */
export type SentRequest<Answer> = AppThunk<Promise<boolean>> & { readonly answer?: Answer };

export type Request = {
  path: string;
  /** The customer's token; without one the anonymous token goes out. */
  token?: string | null;
  body?: object;
  /** Where it isn't the row's own. */
  tag?: RequestType;
  /** Who asked tells the customer that the backend is in trouble, or tries again by itself. */
  isSilent?: boolean;
};

/**
 * One backend operation: what its answer can't do without (a record, where nothing else is said), its tag, its method,
 * and the request that it makes of the state and its arguments (nothing, where there is nothing to ask).
 * Called with its arguments and the two callbacks, it gives an action that sends the request:
 * `dispatch(getCart(session, onError, onSuccess))`. `callApi` does the rest of what a feature needs.
 */
export const endpoint =
  <Answer = unknown>(read: Reader<Answer> = record() as Reader<Answer>) =>
  <Args extends readonly unknown[]>(
    tag: RequestType,
    method: Method,
    build: (state: RootState, ...args: Args) => Request | undefined | Promise<Request>,
  ) =>
  (...all: [...args: Args, onError: OnError, onSuccess: OnSuccess<Answer>]): SentRequest<Answer> =>
  async (dispatch, getState) => {
    const [onError, onSuccess] = all.slice(-2) as [OnError, OnSuccess<Answer>];
    const args = all.slice(0, -2) as unknown as Args;
    const request = await build(getState(), ...args);
    if (!request) return true;
    return dispatch(
      launchAsyncTask<Answer>(
        request.tag ?? tag,
        method,
        request.path,
        { token: request.token, isSilent: request.isSilent },
        request.body,
        read,
        onError,
        onSuccess,
      ),
    );
  };
