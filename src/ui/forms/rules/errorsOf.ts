import { type PlainTextKey, strings } from '@/ui/texts';
import type { FormError } from '../formError';

/** What a form holds under a name: text as a rule, also where the backend gave a number or nothing. */
export type FieldValue = string | number | null | undefined;

export const textOf = (value: FieldValue): string => String(value ?? '');
export const trimmed = (value: FieldValue): string => textOf(value).trim();

/** Whether a picker's value stands for a row: an empty text and the number 0 stand for none. */
export const isChosen = (value: unknown): boolean => Boolean(value);

/** A field's name, whether it is right, and what to say when it isn't. */
export type Check = readonly [field: string, isRight: boolean, message: PlainTextKey];

/** The wrong fields of a form in the order of its checks; `null` when there are none. */
export function errorsOf(...checks: readonly Check[]): FormError[] | null {
  const wrong = checks.filter(([, isRight]) => !isRight);
  return wrong.length === 0 ? null : wrong.map(([key, , message]) => ({ key, value: strings(message) }));
}
