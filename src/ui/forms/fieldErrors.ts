import type { FormError } from './formError';

/** Errors of a form's fields. Without errors, some forms use an empty string, others `null`. */
export type FieldErrors = readonly FormError[] | '' | null;

/** Returns the last error message of a field, or `undefined`. */
export const findFieldError = (field: string, errors?: FieldErrors): string | undefined =>
  (errors || []).findLast(({ key }) => key === field)?.value;

/** Props that make screen readers announce an error: phones use the hint, browsers the element with this id. */
export const errorA11yProps = (message: string | undefined, id: string) =>
  message === undefined ? undefined : { 'aria-describedby': id, accessibilityHint: message };
