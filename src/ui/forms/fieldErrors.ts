import type { FormError } from './formError';

/** What a form holds of its wrong fields; some hold an empty text when all are right. */
export type FieldErrors = readonly FormError[] | '' | null;

/** The last message for a field; `undefined` when the field is right. */
export const errorOf = (field: string, errors?: FieldErrors): string | undefined =>
  (errors || []).findLast(({ key }) => key === field)?.value;

/** Lets screen readers say what is wrong: phones read the hint, browsers the message that has this id. */
export const errorA11yProps = (message: string | undefined, id: string) =>
  message === undefined ? undefined : { 'aria-describedby': id, accessibilityHint: message };
