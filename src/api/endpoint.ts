import type { RootState } from '@/app/store';
import { type Parser, record } from './parser';
import type { HttpRequest, Method } from './http';
import type { RequestType } from './requestTypes';

type Request = Pick<HttpRequest, 'body' | 'path' | 'token'>;

/** One operation of the backend, with all that it is sent. */
export type Operation<Answer, Kind extends Method = Method> = {
  readonly tag: RequestType;
  readonly method: Kind;
  readonly parse: Parser<Answer>;
  readonly build: (state: RootState) => Request | undefined | Promise<Request>;
};

/** What only reads: for `ask`. */
export type Query<Answer> = Operation<Answer, 'GET'>;

/** What may change something: for `mutate`. */
export type Mutation<Answer> = Operation<Answer, Exclude<Method, 'GET'>>;

/**
 * One row a backend operation: what its answer can't do without (a record, where nothing else is said), its tag, its
 * method, and the request that it makes of the state and its arguments (nothing, where there is nothing to ask).
 */
export const endpoint =
  <Answer = unknown>(parse: Parser<Answer> = record() as Parser<Answer>) =>
  <Kind extends Method, Args extends readonly unknown[]>(
    tag: RequestType,
    method: Kind,
    build: (state: RootState, ...args: Args) => Request | undefined | Promise<Request>,
  ) =>
  (...args: Args): Operation<Answer, Kind> => ({ tag, method, parse, build: (state) => build(state, ...args) });
