/*
 * Checks the lookup of texts, the agreement of the two languages and the types of the keys. The
 * first test calls `lookUp` with explicit tables, so its results don't depend on the phone's
 * language. The second one flattens both tables into maps and compares them.
 */
import { strings } from '.';
import { lookUp } from './lookup';
import { english, spanish } from './tables';
import type { Table } from './types';

// The last row has no Spanish text, so both languages give the English one.
test.each([
  ['vemoTurn.notify', { count: 0 }, 'Notify when 0 numbers remain', 'Avisar cuando queden 0 turnos'],
  ['vemoTurn.notify', { count: 1 }, 'Notify when 1 number remain', 'Avisar cuando quede 1 turno'],
  ['vemoTurn.notify', { count: 3 }, 'Notify when 3 numbers remain', 'Avisar cuando queden 3 turnos'],
  ['cart.kgs', { count: 0 }, '0kgs', '0kgs'],
  ['paginator.byIndex', { currentIndex: 2, arrayLength: 5 }, '2 of 5', '2 de 5'],
  ['label.phone', {}, 'Pho: ', 'Tfn: '],
  [
    'login.descriptionPassword',
    {},
    'Enter your password to enter with your email',
    'Enter your password to enter with your email',
  ],
])('returns the text %s with %j', (key, params, inEnglish, inSpanish) => {
  expect(lookUp([english], key, params)).toBe(inEnglish);
  expect(lookUp([spanish, english], key, params)).toBe(inSpanish);
});

/**
 * Flattens a table into pairs of dotted key and text. Plural forms count as texts of their own, so
 * `vemoTurn.notify` yields a key that ends in `.one` and another in `.other`.
 */
const leaves = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([name, entry]) =>
    typeof entry === 'string' ? [[path + name, entry]] : leaves(entry, `${path}${name}.`),
  );

/**
 * Keeps the braces, so that a search for `{{count}}` can't match the plain word.
 */
const placeholders = (text = '') => text.match(/\{\{\w+\}\}/g) ?? [];

const missing = (table: Map<string, string>, other: Map<string, string>) =>
  [...table.keys()].filter((key) => !other.has(key));

// A new text that lacks its counterpart fails here, and so does an exception that has since been
// translated.
test('English and Spanish have the same keys, with four exceptions, and Spanish needs no additional values', () => {
  const [en, es] = [new Map(leaves(english)), new Map(leaves(spanish))];
  expect(missing(en, es)).toEqual(['login.descriptionPassword', 'vemoBP.contactService']);
  expect(missing(es, en)).toEqual(['coupon.oneCoupon', 'vemoBP.informationService']);
  const withExtraValues = [...es].filter(([key, text]) =>
    placeholders(text).some((name) => !en.get(key)?.includes(name)),
  );
  expect(withExtraValues).toEqual([]);
});

// Each directive fails the type check if the line below it compiles. The expectations show what
// happens at run time: an unknown key comes back as it is, and a missing value becomes empty text.
test('the compiler rejects an unknown key and a missing placeholder', () => {
  // @ts-expect-error: there is no such text
  expect(strings('title.hone')).toBe('title.hone');
  // @ts-expect-error: the text names the length too
  expect(strings('paginator.byIndex', { currentIndex: 2 })).toBe('2 of ');
  // @ts-expect-error: a plural needs its count
  expect(strings('checkout.products')).toBe(' products');
});
