import type { FormError } from '@/ui/forms/formError';

/** How the backend's messages name these fields, in English and Spanish. */
const fieldPatterns = {
  email: /e-?mail|correo/i,
  phone: /phone|mobile|tel[eé]fono|m[oó]vil/i,
  password: /password|contraseña/i,
  postalCode: /post(al )?code|c[oó]digo postal/i,
};

/**
 * Returns an error for each field in `fieldPatterns` that the backend's message names. The response doesn't contain the
 * fields' keys.
 */
export const findFieldsInMessage = (message: string): FormError[] =>
  Object.entries(fieldPatterns)
    .filter(([, pattern]) => pattern.test(message))
    .map(([key]) => ({ key, value: message }));
