/** Receives the path of each part that a parser drops: `onDrop('items', 2, 'product_id')`. */
export type OnDrop = (...path: readonly (number | string)[]) => void;

/**
 * Validates a value of a response. Returns `undefined` if the value is malformed or lacks something that the app needs. A
 * list drops such an entry; a response fails.
 */
export type Parser<Value> = (received: unknown, onDrop?: OnDrop) => Value | undefined;

/** Why there is nothing to show: no answer came, the backend said no, or it is in trouble. */
export type LoadFailure = 'networkError' | 'refused' | 'serverError';

type Members = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Members =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What the backend calls something. It goes back as it came: a number as a number. */
export type Id = string | number;

/** An id. Whether two are the same tells `isSameId`: one answer may write a number where another writes a text. */
export const id: Parser<Id> = (sent) =>
  typeof sent === 'number' || (typeof sent === 'string' && sent !== '') ? sent : undefined;

export const isSameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  String(one ?? '') === String(other ?? '');

/** A text with something in it. The backend writes some as numbers. */
export const text: Parser<string> = (sent) => {
  if (typeof sent === 'number') return String(sent);
  return typeof sent === 'string' && sent !== '' ? sent : undefined;
};

const isMissing = (received: unknown) => received === undefined || received === null || received === '';

/** Uses `fallback` if a value is missing or malformed. */
export const orElse =
  <Value>(parse: Parser<Value>, fallback: Value): Parser<Value> =>
  (received, onDrop) => {
    const value = parse(received);
    if (value === undefined && !isMissing(received)) onDrop?.();
    return value ?? fallback;
  };

/** A string that may be missing. */
export const anyText = orElse(text, '');

/** One of the texts that the app knows. */
export const oneOf =
  <const Text extends string>(...known: readonly Text[]): Parser<Text> =>
  (sent) =>
    known.find((each) => each === text(sent));

/** A number. The backend writes some as texts. */
export const number: Parser<number> = (sent) => {
  const value = text(sent)?.trim() ? Number(sent) : Number.NaN;
  return Number.isNaN(value) ? undefined : value;
};

const flags = new Map([
  ['true', true],
  ['1', true],
  ['false', false],
  ['0', false],
]);

/** A switch. It comes as a boolean, as 0 or 1, or as a text. */
export const flag: Parser<boolean> = (sent) => flags.get(String(sent));

/** What isn't looked into, a web page as well. */
export const anything: Parser<unknown> = (sent) => sent ?? '';

type MemberParsers<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/** Parses a field or an entry, and reports it if it is dropped. */
function parsePart<Value>(parse: Parser<Value>, received: unknown, name: number | string, onDrop?: OnDrop) {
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
 * Parses an object: `record<Product>({ product_id: text }, { children: listOf(product) })`. Without one of the `needed` fields
 * it is malformed. A malformed `optional` field is dropped. Other fields are kept as they are, except for null.
 */
export const record =
  <Value extends object>(needed: MemberParsers<Value> = {}, optional: MemberParsers<Value> = {}): Parser<Value> =>
  (received, onDrop) => {
    if (!isRecord(received)) return undefined;
    const parsed = Object.fromEntries(Object.entries(received).filter(([, value]) => value !== null));
    const parsers = { ...optional, ...needed } as Readonly<Record<string, Parser<unknown>>>;
    for (const [name, parse] of Object.entries(parsers)) {
      const isReported = name in needed || !isMissing(received[name]);
      const value = parsePart(parse, received[name], name, isReported ? onDrop : undefined);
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
      ? received.map((entry, index) => parsePart(parse, entry, index, onDrop)).filter((entry) => entry !== undefined)
      : undefined;
