import type { Table, TextValue } from './types';

const findEntry = (table: Table, key: string): string | Table | undefined =>
  key
    .split('.')
    .reduce<string | Table | undefined>(
      (entry, name) => (typeof entry === 'object' && Object.hasOwn(entry, name) ? entry[name] : undefined),
      table,
    );

function selectPluralForm(forms: Table, count: TextValue | undefined): string {
  const form = Number(count) === 0 && 'zero' in forms ? 'zero' : Number(count) === 1 ? 'one' : 'other';
  const text = forms[form];
  return typeof text === 'string' ? text : '';
}

/**
 * Returns the text from the first table that contains the key, with its placeholders filled. If no table contains the
 * key, returns the key.
 */
export function lookUp(tables: readonly Table[], key: string, params: Readonly<Record<string, TextValue>>): string {
  const entry = tables.map((table) => findEntry(table, key)).find((found) => found !== undefined);
  if (entry === undefined) return key;
  const text = typeof entry === 'string' ? entry : selectPluralForm(entry, params.count);
  return text.replaceAll(/\{\{(\w+)\}\}/g, (_, name: string) => String(params[name] ?? ''));
}
