/**
 * Reads a value that the backend has sent. Nothing comes back when it lacks what the app can't do without:
 * a record that lacks it is left out of its list, and an answer that lacks it is a failed request.
 */
export type Parser<Value> = (sent: unknown) => Value | undefined;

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

/** A text that may be missing. */
export const anyText: Parser<string> = (sent) => text(sent) ?? '';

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

type MemberReaders<Value> = { readonly [Name in keyof Value]?: Parser<NonNullable<Value[Name]>> };

/**
 * A record: `record<Product>({ product_id: text }, { children: listOf(product) })`. It can't do without the first
 * members; the second ones may be missing, and are when they can't be read. All others are taken as they come, but for
 * null, which says that there is nothing.
 */
export const record =
  <Value extends object>(needed: MemberReaders<Value> = {}, optional: MemberReaders<Value> = {}): Parser<Value> =>
  (sent) => {
    if (!isRecord(sent)) return undefined;
    const read = Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null));
    const readers = { ...optional, ...needed } as Readonly<Record<string, Parser<unknown>>>;
    for (const [name, readMember] of Object.entries(readers)) {
      const value = readMember(sent[name]);
      if (value !== undefined) read[name] = value;
      else if (name in needed) return undefined;
      else delete read[name];
    }
    return read as Value;
  };

/** A list, without the entries that can't be read. */
export const listOf =
  <Entry>(read: Parser<Entry>): Parser<Entry[]> =>
  (sent) =>
    Array.isArray(sent) ? sent.map(read).filter((entry) => entry !== undefined) : undefined;
