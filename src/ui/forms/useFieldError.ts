import { useState } from 'react';
import { type FieldErrors, errorOf } from './fieldErrors';

/**
 * What is wrong with a field, and the way to say that it is being corrected: then it is no longer called wrong. The next
 * submit has errors of its own.
 */
export function useFieldError(
  field: string | undefined,
  errors: FieldErrors = null,
): [message: string | undefined, correct: () => void] {
  const [corrected, setCorrected] = useState<FieldErrors>(null);
  const message = field === undefined || errors === corrected ? undefined : errorOf(field, errors);
  return [message, () => setCorrected(errors)];
}
