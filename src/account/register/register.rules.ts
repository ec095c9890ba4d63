import type { FormError } from '@/ui/forms/formError';

/** What the fields are called in a refusal, in both languages. */
const names = {
  email: /e-?mail|correo/i,
  phone: /phone|mobile|tel[eé]fono|m[oó]vil/i,
  password: /password|contraseña/i,
  postalCode: /post(al )?code|c[oó]digo postal/i,
};

/** A refusal says only in words what is wrong: they belong to the fields that they name. */
export const fieldsNamedIn = (words: string): FormError[] =>
  Object.entries(names)
    .filter(([, name]) => name.test(words))
    .map(([key]) => ({ key, value: words }));
