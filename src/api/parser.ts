/** Receives the path of a missing or malformed value: `onDrop('items', 2, 'product_id')`. */
export type OnDrop = (...path: readonly (number | string)[]) => void;

/**
 * Validates a value of a response. Returns `undefined` if the value is malformed or lacks something that the app needs.
 * A list drops such an entry. If the whole response is malformed, the request fails.
 */
export type Parser<Value> = (received: unknown, onDrop?: OnDrop) => Value | undefined;

/**
 * Why data couldn't be loaded: the app got no response, the backend refused the request, or its response is unusable.
 */
export type LoadFailure = 'networkError' | 'refused' | 'serverError';

type Fields = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Send an id back in the type that the backend used: a number as a number. */
export type Id = string | number;

/** Parses an id. Compare ids with `isSameId`: one response may contain a number where another has a string. */
export const id: Parser<Id> = (received) =>
  typeof received === 'number' || (typeof received === 'string' && received !== '') ? received : undefined;

export const isSameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  String(one ?? '') === String(other ?? '');

/** Parses a string that isn't empty. Accepts numbers, too: the backend sends some strings as numbers. */
export const text: Parser<string> = (received) => {
  if (typeof received === 'number') return String(received);
  return typeof received === 'string' && received !== '' ? received : undefined;
};

const isMissing = (received: unknown) => received === undefined || received === null || received === '';

/** Uses `fallback` if a value is missing or malformed. */
export const withFallback =
  <Value>(parse: Parser<Value>, fallback: Value): Parser<Value> =>
  (received, onDrop) => {
    const value = parse(received);
    if (value === undefined && !isMissing(received)) onDrop?.();
    return value ?? fallback;
  };

/** Parses a string. Returns an empty one if it is missing or malformed. */
export const optionalText = withFallback(text, '');

/** Parses one of the given strings. */
export const oneOf =
  <const Text extends string>(...allowed: readonly Text[]): Parser<Text> =>
  (received) =>
    allowed.find((each) => each === text(received));

/** Parses a number. The backend sends some numbers as strings. */
export const number: Parser<number> = (received) => {
  const value = text(received)?.trim() ? Number(received) : Number.NaN;
  return Number.isNaN(value) ? undefined : value;
};

const flagValues = new Map([
  ['true', true],
  ['1', true],
  ['false', false],
  ['0', false],
]);

/** Parses a boolean. The backend also sends 0 or 1, and strings. */
export const flag: Parser<boolean> = (received) => flagValues.get(String(received));

/** Accepts every response, also a web page. */
export const anything: Parser<unknown> = (received) => received ?? '';

type FieldParsers<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/** Parses a field or an entry, and reports a missing or malformed value with its path. */
function parseFieldOrEntry<Value>(parse: Parser<Value>, received: unknown, name: number | string, onDrop?: OnDrop) {
  if (!onDrop) return parse(received);
  let isReported = false;
  const value = parse(received, (...path) => {
    isReported = true;
    onDrop(name, ...path);
  });
  if (value === undefined && !isReported) onDrop(name);
  return value;
}

/**
 * Parses an object: `record<Product>({ product_id: text }, { children: listOf(product) })`. The object is malformed if
 * a `needed` field is missing or malformed. A malformed `optional` field is dropped. All other fields are kept as they
 * are, except for null.
 */
export const record =
  <Value extends object>(needed: FieldParsers<Value> = {}, optional: FieldParsers<Value> = {}): Parser<Value> =>
  (received, onDrop) => {
    if (!isRecord(received)) return undefined;
    const parsed = Object.fromEntries(Object.entries(received).filter(([, value]) => value !== null));
    const parsers = { ...optional, ...needed } as Readonly<Record<string, Parser<unknown>>>;
    for (const [name, parse] of Object.entries(parsers)) {
      const isReported = name in needed || !isMissing(received[name]);
      const value = parseFieldOrEntry(parse, received[name], name, isReported ? onDrop : undefined);
      if (value !== undefined) parsed[name] = value;
      else if (name in needed) return undefined;
      else delete parsed[name];
    }
    return parsed as Value;
  };

/** Parses a list, and drops malformed entries. */
export const listOf =
  <Entry>(parse: Parser<Entry>): Parser<Entry[]> =>
  (received, onDrop) =>
    Array.isArray(received)
      ? received
          .map((entry, index) => parseFieldOrEntry(parse, entry, index, onDrop))
          .filter((entry) => entry !== undefined)
      : undefined;
