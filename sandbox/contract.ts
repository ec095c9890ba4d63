import type { HonoRequest } from 'hono';

/** Thrown for a request that the real backend wouldn't accept. The message names the problem. */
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

/** Returns the value with its checked type, or throws a `ContractError` that names `path`. */
export type Check<T> = (value: unknown, place: string) => T;
export type Members = Readonly<Record<string, Check<unknown>>>;
export type Checked<M extends Members> = { readonly [Name in keyof M]: ReturnType<M[Name]> };

function wrong(place: string, expected: string, value: unknown): never {
  if (value === undefined) throw new ContractError(`${place} is missing`);
  throw new ContractError(`${place} must be ${expected}, not ${JSON.stringify(value)}`);
}

export const text: Check<string> = (value, place) =>
  typeof value === 'string' ? value : wrong(place, 'a text', value);

export const number: Check<number> = (value, place) =>
  typeof value === 'number' ? value : wrong(place, 'a number', value);

export const flag: Check<boolean> = (value, place) =>
  typeof value === 'boolean' ? value : wrong(place, 'true or false', value);

export const oneOf =
  <const T extends string>(...texts: readonly T[]): Check<T> =>
  (value, place) =>
    texts.find((text) => text === value) ?? wrong(place, texts.map((text) => JSON.stringify(text)).join(' or '), value);

export const nullable =
  <T>(check: Check<T>): Check<T | null> =>
  (value, place) =>
    value === null ? null : check(value, place);

export const optional =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value, place) =>
    value === undefined ? undefined : check(value, place);

/** Also accepts an empty string, which the app sends instead of leaving the field out. */
export const orNone =
  <T>(check: Check<T>): Check<T | ''> =>
  (value, place) =>
    value === '' ? '' : check(value, place);

export const list =
  <T>(check: Check<T>): Check<T[]> =>
  (value, place) =>
    Array.isArray(value)
      ? value.map((item, index) => check(item, `${place}[${index}]`))
      : wrong(place, 'a list', value);

export function isRecord(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Accepts an object with these fields only. */
export const record =
  <M extends Members>(members: M): Check<Checked<M>> =>
  (value, place) => {
    if (!isRecord(value)) return wrong(place, 'a record', value);
    const stranger = Object.keys(value).find((name) => !Object.hasOwn(members, name));
    if (stranger !== undefined) throw new ContractError(`${place}.${stranger} is not part of the contract`);
    const entries = Object.entries(members).map(([name, check]) => [name, check(value[name], `${place}.${name}`)]);
    return Object.fromEntries(entries) as Checked<M>;
  };

/** Accepts an object with any keys, if all values pass the check. */
export const dictionary =
  <T>(check: Check<T>): Check<Record<string, T>> =>
  (value, place) =>
    isRecord(value)
      ? Object.fromEntries(Object.entries(value).map(([name, item]) => [name, check(item, `${place}.${name}`)]))
      : wrong(place, 'a record', value);

export const anything: Check<unknown> = (value) => value;

export async function jsonIn(request: HonoRequest): Promise<unknown> {
  const sent = await request.text();
  if (sent === '') throw new ContractError('body is missing');
  if (!request.header('content-type')?.startsWith('application/json'))
    throw new ContractError('body is not sent as JSON');
  try {
    return JSON.parse(sent);
  } catch {
    throw new ContractError('body is not JSON');
  }
}
