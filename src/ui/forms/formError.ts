/** Error of one field: the field's name, and the message to show. */
export type FormError = { key: string; value: string };
