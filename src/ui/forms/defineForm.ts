type Value = boolean | number | string;

/** The backend's name of the field, and the field's initial value. */
type Row = readonly [bodyKey: string, initial: Value];
type Rows = Readonly<Record<string, Row>>;

/** Widens the type of an initial value: 'ES' becomes `string`. */
type Widened<Initial> = Initial extends string ? string : Initial extends number ? number : boolean;

type FormOf<Fields extends Rows> = { -readonly [Field in keyof Fields]: Widened<Fields[Field][1]> };
type BodyOf<Fields extends Rows> = { -readonly [Field in keyof Fields as Fields[Field][0]]: Widened<Fields[Field][1]> };

/** Removes the spaces around a text, because autofill can add some. */
const trimIfString = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/**
 * Defines the fields of a form in one place: `const form = defineForm({ name: ['firstname', ''], isNew: ['is_new',
 * false] })`. Initial state, request body and comparison are derived from it, so that none of them misses a field.
 */
export function defineForm<const Fields extends Rows>(rows: Fields) {
  type Form = FormOf<Fields>;
  type UnknownFields = Readonly<Record<string, unknown>>;
  const mapFields = <Result>(toEntry: (field: string, row: Row) => [name: string, value: unknown]) =>
    Object.fromEntries(Object.entries(rows).map(([field, row]) => toEntry(field, row))) as Result;

  return {
    /** Initial state of the form. */
    initial: mapFields<Form>((field, [, initial]) => [field, initial]),
    /** Returns the form filled with data from the backend. */
    fromBackend: (received: { readonly [Name in keyof BodyOf<Fields>]?: BodyOf<Fields>[Name] | null }): Form =>
      mapFields((field, [bodyKey, initial]) => [field, (received as UnknownFields)[bodyKey] ?? initial]),
    /** Returns the form without leading and trailing spaces. */
    trimmed: (form: Readonly<Form>): Form =>
      mapFields((field) => [field, trimIfString((form as UnknownFields)[field])]),
    /** Returns the request body for the backend. */
    toRequestBody: (form: Readonly<Form>): BodyOf<Fields> =>
      mapFields((field, [bodyKey]) => [bodyKey, trimIfString((form as UnknownFields)[field])]),
    /** Compares the values of two forms. The number 35 equals the text "35", and spaces around a text are ignored. */
    isSame: (one: Readonly<Form>, other: Readonly<Form>): boolean =>
      Object.keys(rows).every(
        (field) =>
          String(trimIfString((one as UnknownFields)[field])) === String(trimIfString((other as UnknownFields)[field])),
      ),
  };
}
