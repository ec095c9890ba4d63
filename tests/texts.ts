import { lookUp } from '../src/ui/texts/lookup';
import { english, spanish } from '../src/ui/texts/tables';
import type { KeyOf, ParamsOf, Table } from '../src/ui/texts/types';

type English = typeof english;

const createStrings =
  (...tables: Table[]) =>
  <Key extends KeyOf<English>>(key: Key, ...[params = {}]: ParamsOf<English, Key>): string =>
    lookUp(tables, key, params);

/** Returns a text of the app on an English phone, like the app's `strings`: `en('button.continue')`. */
export const en = createStrings(english);

/** Returns a text of the app on a Spanish phone. */
export const es = createStrings(spanish, english);

/** Placeholder value that matches any text: `startsWith(en('button.bookSchedules', { min: anyValue }))`. */
export const anyValue = '\u0000';

/** Matches names and texts that begin with `text`. */
export const startsWith = (text: string) => {
  const pattern = text.replaceAll(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`);
  // A line break of the text is a space in the control's name, so each space matches both.
  return new RegExp(`^${pattern.replaceAll(/\s+/g, String.raw`\s+`).replaceAll(anyValue, '[^]*')}`);
};
