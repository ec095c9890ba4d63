import type { RootState } from '@/app/store';
import { type Parser, record } from './parser';
import type { HttpRequest, Method } from './http';
import type { RequestType } from './requestTypes';

type RequestParts = Pick<HttpRequest, 'body' | 'path' | 'token'>;

/** An operation of the backend with its arguments. `build` creates the request when it is sent. */
export type Operation<Data, Kind extends Method = Method> = {
  readonly tag: RequestType;
  readonly method: Kind;
  readonly parse: Parser<Data>;
  readonly build: (state: RootState) => RequestParts | undefined | Promise<RequestParts>;
};

/** A GET, for `fetchQuery`. */
export type Query<Data> = Operation<Data, 'GET'>;

/** A POST, PUT or DELETE, for `mutate`. */
export type Mutation<Data> = Operation<Data, Exclude<Method, 'GET'>>;

/**
 * Defines a request: `endpoint(parser)(tag, method, build)`. `build` gets the state and the caller's arguments. It
 * returns `undefined` if there is nothing to send. The default parser accepts any object.
 */
export const endpoint =
  <Data = unknown>(parse: Parser<Data> = record() as Parser<Data>) =>
  <Kind extends Method, Args extends readonly unknown[]>(
    tag: RequestType,
    method: Kind,
    build: (state: RootState, ...args: Args) => RequestParts | undefined | Promise<RequestParts>,
  ) =>
  (...args: Args): Operation<Data, Kind> => ({ tag, method, parse, build: (state) => build(state, ...args) });
