import { type Parser, isRecord } from './parser';
import type { HttpResponse } from './http';
import type { RequestType } from './requestTypes';
import { type StatusBody, statusBodyOf } from './statusBody';

export type Refused = {
  readonly is: 'refused';
  readonly status: number;
  /** The body's code as a string ("-1"). Without one, the name of its error ("invalidUsername"). */
  readonly code: string;
  /** The backend's message, or an empty string. */
  readonly message: string;
  readonly body: StatusBody;
};

/** There is no usable response. The backend may have applied a change all the same. */
type NoUsableResponse =
  | {
      readonly is: 'networkError';
      /** Replaces the usual error message. */
      readonly message?: string;
    }
  | { readonly is: 'serverError' };

/**
 * The caller ignores this result: there is a newer request, the customer has logged out, the state has changed, or
 * there was nothing to send.
 */
type Stale = { readonly is: 'stale' };

export type Failed = Refused | NoUsableResponse;

export type Result<Data> = { readonly is: 'done'; readonly data: Data } | Failed | Stale;

/** Result of a change. `data` is missing if the request failed, but `wasApplied` found the change. */
export type MutationResult<Data> = { readonly is: 'done'; readonly data?: Data } | Failed | Stale;

export const isFailed = (result: MutationResult<unknown>): result is Failed =>
  result.is !== 'done' && result.is !== 'stale';

/** True if there is no usable response. The backend may have applied a change all the same. */
export const hasNoResponse = ({ is }: Pick<MutationResult<unknown>, 'is'>): boolean =>
  is === 'networkError' || is === 'serverError';

/** Drops the backend's message, so that `useLoad` doesn't show it in a dialog. */
export const withoutMessage = <Data>(result: Result<Data>): Result<Data> =>
  result.is === 'refused' ? { ...result, message: '' } : result;

/** Results of the requests with which a screen loads its data. */
export type LoadResults = Result<unknown> | readonly (Result<unknown> | undefined)[] | undefined | void;

export const firstFailure = (results: LoadResults): Failed | undefined =>
  [results].flat().find((result): result is Failed => result !== undefined && isFailed(result));

/** The backend sends some errors with status 200: the code -1, or another negative code with a message. */
const isErrorBody = ({ code, message }: StatusBody) => String(code) === '-1' || (Number(code) < 0 && Boolean(message));

const toRefused = (status: number, body: StatusBody): Refused => ({
  is: 'refused',
  status,
  code: String(body.code ?? body.error ?? ''),
  message: body.message ?? '',
  body,
});

const REFUSED_STATUSES: readonly number[] = [400, 401, 402, 403, 404];

/** Returns the number of entries in the top-level lists of a response. Ignores empty ones, such as `[""]`. */
const countEntries = (body: unknown): number =>
  (isRecord(body) ? Object.values(body) : [body])
    .filter((value) => Array.isArray(value))
    .flat()
    .filter((entry) => entry !== '' && entry !== null).length;

type ResultOptions<Data> = {
  tag: RequestType;
  parse: Parser<Data>;
  /** Error codes that the caller handles. With one of them, a response with status 200 is `refused`, too. */
  handledCodes: readonly string[];
  /** True if the request contained a customer's token. Only then, status 401 means an expired session. */
  hasSession: boolean;
};

/** Parses the response to a successful request, and logs which fields are missing or malformed. */
function parseResponse<Data>(
  { tag, parse }: Pick<ResultOptions<Data>, 'parse' | 'tag'>,
  body: unknown,
): Data | undefined {
  const dropped: string[] = [];
  const data = parse(body, (...path) => dropped.push(path.join('.')));
  // Don't log values: they may be personal data.
  if (data === undefined || dropped.length > 0) console.log(`${tag}: ${dropped.join(', ') || 'malformed response'}`);
  // Report an error instead of an empty list if no entry could be parsed: the backend may have renamed a field.
  return countEntries(body) > 0 && countEntries(data) === 0 ? undefined : data;
}

export function toResult<Data>(
  response: HttpResponse | undefined,
  { handledCodes, hasSession, ...operation }: ResultOptions<Data>,
): Result<Data> {
  if (!response) return { is: 'networkError' };
  const { status, data: body } = response;
  const refused = toRefused(status, statusBodyOf(body));
  if (status !== 200) {
    const isRefusal = REFUSED_STATUSES.includes(status) && (status !== 401 || hasSession);
    return isRefusal ? refused : { is: 'serverError' };
  }
  if (handledCodes.includes(refused.code) || isErrorBody(refused.body)) return refused;
  // Other negative codes without a message are an error only if the body lacks the expected data.
  if (Number(refused.code) < 0 && operation.parse(body) === undefined) return refused;
  const data = parseResponse(operation, body);
  return data === undefined ? { is: 'serverError' } : { is: 'done', data };
}
