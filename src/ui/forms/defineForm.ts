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

const isSameValue = (one: unknown, other: unknown) => String(trimIfString(one)) === String(trimIfString(other));

/** State of a form that edits saved data. */
export type EditedForm<Form> = Form & {
  /** Saved values that the form was filled with. Fields with other values were changed by the customer. */
  loaded: Form;
};

/**
 * Defines the fields of a form in one place: `const form = defineForm({ name: ['firstname', ''], isNew: ['is_new',
 * false] })`. Initial state, request body and comparison are derived from it, so that none of them misses a field.
 *
 * `groups` lists fields that only make sense together, such as street and city: a change of one counts for all.
 */
export function defineForm<const Fields extends Rows>(
  rows: Fields,
  groups: readonly (readonly (string & keyof Fields)[])[] = [],
) {
  type Form = FormOf<Fields>;
  type UnknownFields = Readonly<Record<string, unknown>>;
  const fields = Object.keys(rows);
  const mapFields = <Result>(toEntry: (field: string, row: Row) => [name: string, value: unknown]) =>
    Object.fromEntries(Object.entries(rows).map(([field, row]) => toEntry(field, row))) as Result;
  const pick = (form: UnknownFields, isWanted: (field: string) => boolean) =>
    Object.fromEntries(fields.filter(isWanted).map((field) => [field, form[field]])) as Partial<Form>;
  /** Returns the fields of `form` that differ from `other`, together with the rest of their groups. */
  const pickChanged = (form: UnknownFields, other: UnknownFields, isSame: (one: unknown, other: unknown) => boolean) =>
    pick(form, (field) =>
      (groups.find((group) => group.includes(field)) ?? [field]).some((each) => !isSame(form[each], other[each])),
    );

  /** Returns the fields that the customer has changed. Ignores spaces around a text. */
  const getChanges = (form: Readonly<Form>, saved: Readonly<Form>): Partial<Form> =>
    pickChanged(form, saved, isSameValue);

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
      fields.every((field) => isSameValue((one as UnknownFields)[field], (other as UnknownFields)[field])),
    getChanges,
    /**
     * Fills the form with refetched data, but keeps what the customer has changed. Afterwards, `loaded` differs from
     * `saved` only in fields that have been changed elsewhere, too.
     */
    refill: (form: Readonly<EditedForm<Form>>, saved: Readonly<Form>): EditedForm<Form> => {
      const filled = { ...saved, ...pickChanged(form, form.loaded, Object.is) };
      const changes = getChanges(filled, saved);
      return { ...filled, loaded: { ...saved, ...pick(form.loaded, (field) => field in changes) } };
    },
  };
}
