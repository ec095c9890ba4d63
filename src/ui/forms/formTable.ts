type Value = boolean | number | string;

/** What the backend calls a field, and what stands in it while nothing is known. */
type Row = readonly [sentAs: string, first: Value];
type Rows = Readonly<Record<string, Row>>;

/** "ES" is only the first of the texts that may stand there. */
type Any<First> = First extends string ? string : First extends number ? number : boolean;

type FormOf<Of extends Rows> = { -readonly [Field in keyof Of]: Any<Of[Field][1]> };
type RecordOf<Of extends Rows> = { -readonly [Field in keyof Of as Of[Field][0]]: Any<Of[Field][1]> };

/** Autofill brings blanks along. */
const tidied = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/**
 * A form's fields, each written once: `const form = formTable({ name: ['firstname', ''], isNew: ['is_new', false] })`.
 * The form in the state, what is sent of it and what is compared are made of it, so that no field is forgotten in one.
 */
export function formTable<const Of extends Rows>(rows: Of) {
  type Form = FormOf<Of>;
  type Members = Readonly<Record<string, unknown>>;
  const each = <Made>(make: (field: string, row: Row) => [name: string, value: unknown]) =>
    Object.fromEntries(Object.entries(rows).map(([field, row]) => make(field, row))) as Made;

  return {
    /** The form before anybody has typed. */
    empty: each<Form>((field, [, first]) => [field, first]),
    /** The form on what the backend holds. */
    filledWith: (held: { readonly [Name in keyof RecordOf<Of>]?: RecordOf<Of>[Name] | null }): Form =>
      each((field, [sentAs, first]) => [field, (held as Members)[sentAs] ?? first]),
    /** The form without what autofill brings along. */
    tidied: (form: Readonly<Form>): Form => each((field) => [field, tidied((form as Members)[field])]),
    /** What is typed, as the backend takes it. */
    toSend: (form: Readonly<Form>): RecordOf<Of> =>
      each((field, [sentAs]) => [sentAs, tidied((form as Members)[field])]),
    /** Whether two forms hold the same. Ids come as numbers here and as texts there. */
    isSame: (one: Readonly<Form>, other: Readonly<Form>): boolean =>
      Object.keys(rows).every(
        (field) => String(tidied((one as Members)[field])) === String(tidied((other as Members)[field])),
      ),
  };
}
