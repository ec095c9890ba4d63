import { type PlainTextKey, strings } from '@/ui/texts';
import type { FormError } from '../formError';

/** Value of a form field. The backend fills some with numbers or `null`. */
export type FieldValue = string | number | null | undefined;

export const toText = (value: FieldValue): string => String(value ?? '');
export const toTrimmedText = (value: FieldValue): string => toText(value).trim();

/** False for an empty string and 0, the values of most pickers' placeholders. True for "0". */
export const isChosen = (value: unknown): boolean => Boolean(value);

/** Result of one check, with the text key of the field's error message. */
export type Check = readonly [field: string, isRight: boolean, message: PlainTextKey];

/** Returns the errors of all failed checks in their order, or `null` without errors. */
export function collectErrors(...checks: readonly Check[]): FormError[] | null {
  const wrong = checks.filter(([, isRight]) => !isRight);
  return wrong.length === 0 ? null : wrong.map(([key, , message]) => ({ key, value: strings(message) }));
}
