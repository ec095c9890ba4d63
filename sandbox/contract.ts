/*
 * Checks the data of a request and gives it a static type. Small checks for single values are
 * combined into checks for lists, records and dictionaries, and each passes a longer `path` down,
 * so an error names the exact position. The first problem throws a `ContractError`, and nothing is
 * collected or corrected. `parseJsonBody` comes first, since it turns the raw body into the value
 * to be checked.
 */
import type { HonoRequest } from 'hono';

/** Thrown for an invalid request. The message names the problem. */
export class ContractError extends Error {
  constructor(
    message: string,
    readonly status = 400,
    /** Further fields of the response body. */
    readonly details: object = {},
  ) {
    super(message);
  }
}

/** Checks and parses a value, or throws a `ContractError`. `path` is the value's position in the request. */
export type Check<T> = (value: unknown, path: string) => T;
export type Fields = Readonly<Record<string, Check<unknown>>>;
/**
 * Derives the type from the checks: `{ firstname: text }` gives a readonly `firstname` of type
 * `string`.
 */
export type Checked<M extends Fields> = { readonly [Name in keyof M]: ReturnType<M[Name]> };

/**
 * Returns `never`, so the checks can use it as the failing branch of an expression.
 */
function failCheck(path: string, expected: string, value: unknown): never {
  if (value === undefined) throw new ContractError(`${path} is missing`);
  throw new ContractError(`${path} must be ${expected}, not ${JSON.stringify(value)}`);
}

export const text: Check<string> = (value, path) =>
  typeof value === 'string' ? value : failCheck(path, 'a text', value);

export const number: Check<number> = (value, path) =>
  typeof value === 'number' ? value : failCheck(path, 'a number', value);

export const flag: Check<boolean> = (value, path) =>
  typeof value === 'boolean' ? value : failCheck(path, 'true or false', value);

/**
 * A match on an empty text is kept, because `??` only reacts to the `undefined` of a failed
 * search.
 */
export const oneOf =
  <const T extends string>(...texts: readonly T[]): Check<T> =>
  (value, path) =>
    texts.find((text) => text === value) ??
    failCheck(path, texts.map((text) => JSON.stringify(text)).join(' or '), value);

export const nullable =
  <T>(check: Check<T>): Check<T | null> =>
  (value, path) =>
    value === null ? null : check(value, path);

/**
 * Accepts a missing value but not null, the reverse of `nullable`.
 */
export const optional =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value, path) =>
    value === undefined ? undefined : check(value, path);

/** Also accepts an empty string, which the app sometimes sends for a missing value. */
export const orEmpty =
  <T>(check: Check<T>): Check<T | ''> =>
  (value, path) =>
    value === '' ? '' : check(value, path);

export const list =
  <T>(check: Check<T>): Check<T[]> =>
  (value, path) =>
    Array.isArray(value)
      ? value.map((item, index) => check(item, `${path}[${index}]`))
      : failCheck(path, 'a list', value);

export function isRecord(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Accepts an object with these fields only. */
export const record =
  <M extends Fields>(fields: M): Check<Checked<M>> =>
  (value, path) => {
    if (!isRecord(value)) return failCheck(path, 'a record', value);
    // Looks at own fields only, so a sent name such as 'toString' counts as unknown although
    // objects inherit it.
    const unknownField = Object.keys(value).find((name) => !Object.hasOwn(fields, name));
    if (unknownField !== undefined) throw new ContractError(`${path}.${unknownField} is not part of the contract`);
    // Goes through the declared fields, not the sent ones, so a missing field reaches its check as
    // `undefined` and is reported, unless that check allows it.
    const entries = Object.entries(fields).map(([name, check]) => [name, check(value[name], `${path}.${name}`)]);
    return Object.fromEntries(entries) as Checked<M>;
  };

/** Accepts an object with any keys, if all values pass the check. */
export const dictionary =
  <T>(check: Check<T>): Check<Record<string, T>> =>
  (value, path) =>
    isRecord(value)
      ? Object.fromEntries(Object.entries(value).map(([name, item]) => [name, check(item, `${path}.${name}`)]))
      : failCheck(path, 'a record', value);

/**
 * Also accepts `undefined`, so a missing field passes.
 */
export const anything: Check<unknown> = (value) => value;

export async function parseJsonBody(request: HonoRequest): Promise<unknown> {
  const body = await request.text();
  if (body === '') throw new ContractError('body is missing');
  // Compares the beginning only, because a charset may follow. A missing header fails too.
  if (!request.header('content-type')?.startsWith('application/json'))
    throw new ContractError('body is not sent as JSON');
  try {
    return JSON.parse(body);
  } catch {
    // Replaces the parser's own error, so malformed JSON gets status 400 like other invalid
    // requests.
    throw new ContractError('body is not JSON');
  }
}
