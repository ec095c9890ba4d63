import { useState } from 'react';
import { type FieldErrors, findFieldError } from './fieldErrors';

/**
 * Returns a field's error message, and a function that hides the message. Call the function when the customer corrects
 * the field. The next submit shows new errors.
 */
export function useFieldError(
  field: string | undefined,
  errors: FieldErrors = null,
): [message: string | undefined, clearError: () => void] {
  const [clearedErrors, setClearedErrors] = useState<FieldErrors>(null);
  const message = field === undefined || errors === clearedErrors ? undefined : findFieldError(field, errors);
  return [message, () => setClearedErrors(errors)];
}
