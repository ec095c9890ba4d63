/** One wrong field of a form: its name, and the message to show beside it. */
export type FormError = { key: string; value: string };
