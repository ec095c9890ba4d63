import { type Parser, isRecord } from './parser';
import type { HttpResponse } from './http';
import type { RequestType } from './requestTypes';
import { type Outcome, outcomeOf } from './outcome';

export type Refused = {
  readonly is: 'refused';
  readonly status: number;
  /** The outcome's code, as a text: "-1"; or else the name of its error: "invalidUsername". */
  readonly code: string;
  /** The backend's own words, if any. */
  readonly message: string;
  readonly outcome: Outcome;
};

/** No answer came, or none that can be used. */
export type Unknown =
  | {
      readonly is: 'networkError';
      /** What the customer reads of a change that may have been made all the same. */
      readonly message?: string;
    }
  | { readonly is: 'serverError' };

/** The customer has left, or asks for something newer, or looks at something else: it counts for nothing. */
type Late = { readonly is: 'stale' };

export type Failed = Refused | Unknown;

/** What became of a request. */
export type Result<Answer> = { readonly is: 'done'; readonly data: Answer } | Failed | Late;

/** The same of a change; one that was only found to be done has brought no answer. */
export type MutationResult<Answer> = { readonly is: 'done'; readonly data?: Answer } | Failed | Late;

export const isFailed = (result: MutationResult<unknown>): result is Failed =>
  result.is !== 'done' && result.is !== 'stale';

/** For a page that says itself that it has nothing to show. `fetchAndStore` does it where `isWordless` says so. */
export const withoutMessage = <Answer>(result: Result<Answer>): Result<Answer> =>
  result.is === 'refused' ? { ...result, message: '' } : result;

/** What became of all that a page has asked for. */
export type Loaded = Result<unknown> | readonly (Result<unknown> | undefined)[] | undefined | void;

/** The first of a page's results that failed: it says why there is nothing to show. */
export const failedIn = (loaded: Loaded): Failed | undefined =>
  [loaded].flat().find((result): result is Failed => result !== undefined && isFailed(result));

/** With a message the backend tells what is wrong, whatever the status says. */
const tellsWhatIsWrong = ({ code, message }: Outcome) =>
  String(code) === '-1' || (Number(code) < 0 && Boolean(message));

const refusedOf = (status: number, outcome: Outcome): Refused => ({
  is: 'refused',
  status,
  code: String(outcome.code ?? outcome.error ?? ''),
  message: outcome.message ?? '',
  outcome,
});

const REFUSALS: readonly number[] = [400, 401, 402, 403, 404];

/** The number of entries in the lists of a response. */
const countEntries = (body: unknown): number =>
  (isRecord(body) ? Object.values(body) : [body]).filter((value) => Array.isArray(value)).flat().length;

type Asked<Answer> = {
  tag: RequestType;
  parse: Parser<Answer>;
  /** Outcomes with a meaning of their own for the asker, with whatever answer they come. */
  handledCodes: readonly string[];
  /** It went out with a customer's token: without one there is no session that could have expired. */
  hasSession: boolean;
};

/** Parses the response to a successful request, and logs which fields were dropped. */
function parseResponse<Answer>(
  { tag, parse }: Pick<Asked<Answer>, 'parse' | 'tag'>,
  body: unknown,
): Answer | undefined {
  const dropped: string[] = [];
  const data = parse(body, (...path) => dropped.push(path.join('.')));
  // Don't log values: they may be personal data.
  if (data === undefined || dropped.length > 0) console.log(`${tag}: ${dropped.join(', ') || 'malformed response'}`);
  return countEntries(body) > 0 && countEntries(data) === 0 ? undefined : data;
}

export function resultOf<Answer>(
  reply: HttpResponse | undefined,
  { handledCodes, hasSession, ...operation }: Asked<Answer>,
): Result<Answer> {
  if (!reply) return { is: 'networkError' };
  const { status, data: body } = reply;
  const refused = refusedOf(status, outcomeOf(body));
  if (status !== 200) {
    const isRefusal = REFUSALS.includes(status) && (status !== 401 || hasSession);
    return isRefusal ? refused : { is: 'serverError' };
  }
  if (handledCodes.includes(refused.code) || tellsWhatIsWrong(refused.outcome)) return refused;
  // A refusal lacks what a successful response contains.
  if (Number(refused.code) < 0 && operation.parse(body) === undefined) return refused;
  const data = parseResponse(operation, body);
  return data === undefined ? { is: 'serverError' } : { is: 'done', data };
}
