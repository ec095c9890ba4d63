import { lookUp } from '../src/ui/texts/lookup';
import { english, spanish } from '../src/ui/texts/tables';
import type { KeyOf, ParamsOf, Table } from '../src/ui/texts/types';

type English = typeof english;

const stringsIn =
  (...tables: Table[]) =>
  <Key extends KeyOf<English>>(key: Key, ...[params = {}]: ParamsOf<English, Key>): string =>
    lookUp(tables, key, params);

/** Returns a text of the app on an English phone, like the app's `strings`: `en('button.continue')`. */
export const en = stringsIn(english);

/** Returns a text of the app on a Spanish phone. */
export const es = stringsIn(spanish, english);

/** Matches names and texts that begin with `text`. Playwright compares them without line breaks. */
export const startsWith = (text: string) =>
  new RegExp(`^${text.replaceAll(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`).replaceAll(/\s+/g, ' ')}`);
