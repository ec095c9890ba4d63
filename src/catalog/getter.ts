/** Makes readers of a record's fields. A field that is absent or empty reads as the given value. */
export const getterOf =
  <Source extends object>() =>
  <Name extends keyof Source>(field: Name, otherwise: NonNullable<Source[Name]>) =>
  (source?: Source | null): NonNullable<Source[Name]> =>
    source?.[field] || otherwise;
