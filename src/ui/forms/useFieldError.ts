import { useState } from 'react';
import { type FieldErrors, errorOf } from './fieldErrors';

/**
 * Returns a field's error message, and a function that hides it when the customer corrects the field. The next submit
 * shows new errors.
 */
export function useFieldError(
  field: string | undefined,
  errors: FieldErrors = null,
): [message: string | undefined, correct: () => void] {
  const [corrected, setCorrected] = useState<FieldErrors>(null);
  const message = field === undefined || errors === corrected ? undefined : errorOf(field, errors);
  return [message, () => setCorrected(errors)];
}
