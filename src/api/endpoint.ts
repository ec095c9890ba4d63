import type { AppThunk, RootState } from '@/app/store';
import { type Reader, record } from './answer';
import type { Method } from './exchange';
import { launchAsyncTask } from './launchAsyncTask';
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

/** One operation of the backend, with all that it is sent. */
export type Operation<Answer, Kind extends Method = Method> = {
  readonly tag: RequestType;
  readonly method: Kind;
  readonly read: Reader<Answer>;
  readonly build: (state: RootState) => Request | undefined | Promise<Request>;
};

/** What only reads: for `ask`. */
export type Question<Answer> = Operation<Answer, 'GET'>;

/** What may change something: for `ensure`. */
export type Change<Answer> = Operation<Answer, Exclude<Method, 'GET'>>;

type Row<Answer, Kind extends Method, Args extends readonly unknown[]> = {
  (...args: Args): Operation<Answer, Kind>;
  (...all: [...args: Args, onError: OnError, onSuccess: OnSuccess<Answer>]): SentRequest<Answer>;
};

const isWithCallbacks = (all: readonly unknown[]): boolean =>
  all.length > 1 && all.slice(-2).every((last) => typeof last === 'function');

/**
 * One backend operation: what its answer can't do without (a record, where nothing else is said), its tag, its method,
 * and the request that it makes of the state and its arguments (nothing, where there is nothing to ask).
 */
export const endpoint =
  <Answer = unknown>(read: Reader<Answer> = record() as Reader<Answer>) =>
  <Kind extends Method, Args extends readonly unknown[]>(
    tag: RequestType,
    method: Kind,
    build: (state: RootState, ...args: Args) => Request | undefined | Promise<Request>,
  ): Row<Answer, Kind, Args> =>
    ((...all: readonly unknown[]) => {
      if (!isWithCallbacks(all)) {
        return { tag, method, read, build: (state: RootState) => build(state, ...(all as Args)) };
      }
      const [onError, onSuccess] = all.slice(-2) as [OnError, OnSuccess<Answer>];
      const args = all.slice(0, -2) as readonly unknown[] as Args;
      const sent: SentRequest<Answer> = async (dispatch, getState) => {
        const request = await build(getState(), ...args);
        if (!request) return true;
        const { path, token, isSilent, body } = request;
        return dispatch(
          launchAsyncTask<Answer>(
            request.tag ?? tag,
            method,
            path,
            { token, isSilent },
            body,
            read,
            onError,
            onSuccess,
          ),
        );
      };
      return sent;
    }) as Row<Answer, Kind, Args>;
