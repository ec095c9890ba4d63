/*
 * Checks the rules for formatting card fields and for recognising the end of the bank's page. The
 * typing helper feeds each formatted text back in as the text before the next key, so a row covers
 * a whole sequence.
 */
import { getBankPageResult } from './bankPage.rules';
import { type CardField, formatCardField } from './cardFields.rules';

/** Types one character at a time. "<" deletes one. */
const type = (field: CardField, keys: string) =>
  [...keys].reduce((text, key) => formatCardField(field, text, key === '<' ? text.slice(0, -1) : text + key), '');

// The fourth digit gives "4111 " with a space, and "<" removes just that space, because shorter
// text stays as it is. In "12/2035", the text passes through "12/20" and becomes "12/3" once a
// digit follows the "20".
test.each<[CardField, string, string]>([
  ['cardNumber', '4111111111111111', '4111 1111 1111 1111 '],
  ['cardNumber', '4111<', '4111'],
  ['cardNumber', '4111<2', '4111 2'],
  ['cardExpireDate', '0530', '05/30'],
  ['cardExpireDate', '13', '12/'],
  ['cardExpireDate', '1/30', '01/30'],
  ['cardExpireDate', '05<', '05'],
  ['cardExpireDate', '05<<<', ''],
  ['cardExpireDate', '05<30', '05/30'],
  ['cardExpireDate', '12/2035', '12/35'],
])('%s: typing %j gives %j', (field, keys, text) => expect(type(field, keys)).toBe(text));

// Each row is a single change, such as autofill or an edit in the middle. "4111 2111" doesn't
// start with "4111 111", so it isn't regrouped.
test.each<[CardField, string, string, string]>([
  ['cardNumber', '', '4111111111111111', '4111 1111 1111 1111 '],
  ['cardNumber', '4111 111', '4111 2111', '4111 2111'],
  ['cardExpireDate', '', '05/2030', '05/30'],
  ['cardExpireDate', '', '05/30', '05/30'],
  ['cardExpireDate', '/35', '1/35', '1/35'],
  ['cardExpireDate', '1/35', '11/35', '11/35'],
  ['cardExpireDate', '/35', '5/35', '05/35'],
])('%s: changing %j to %j at once gives %j', (field, before, after, text) =>
  expect(formatCardField(field, before, after)).toBe(text),
);

const ends = { successUrl: 'https://shop.test/paid', failureUrl: 'https://shop.test/refused' };

// An empty end URL matches nothing. In the last row the success URL has its own query, but it
// still matches because it starts before the "?".
test.each([
  ['https://shop.test/paid/7?order=7', ends, true],
  ['https://shop.test/refused', ends, false],
  ['https://bank.test/pay', ends, undefined],
  ['https://bank.test/pay?back=https://shop.test/paid', ends, undefined],
  ['https://bank.test/pay#https://shop.test/refused', ends, undefined],
  ['https://bank.test/pay', { successUrl: '', failureUrl: '' }, undefined],
  ['https://shop.test/end?paid=1&order=7', { ...ends, successUrl: 'https://shop.test/end?paid=1' }, true],
])("at %s the bank's page with the URLs %j has ended: %j", (address, addresses, end) =>
  expect(getBankPageResult(address, addresses)).toBe(end),
);
