/** Creates getters for an object's fields. A getter returns `otherwise` if the field is missing or falsy. */
export const getterOf =
  <Source extends object>() =>
  <Name extends keyof Source>(field: Name, otherwise: NonNullable<Source[Name]>) =>
  (source?: Source | null): NonNullable<Source[Name]> =>
    source?.[field] || otherwise;
