/*
 * Checks how `splitDeliveryDate` treats complete, partial and missing time ranges.
 */
import { splitDeliveryDate } from './deliveryDate.rules';

test.each([
  ['01/02/2027 de 18:00 a 19:00', { day: '01/02/2027 ', hours: '18:00  - 19:00' }],
  ['01/02/2027 de 18:00', { day: '01/02/2027 ' }],
  ['Tomorrow', { day: 'Tomorrow' }],
  [undefined, { day: '' }],
])('"%s" has hours only if it contains both a start and an end', (text, expected) => {
  // `toEqual` ignores properties that are `undefined`, so the expected objects can omit `hours`.
  expect(splitDeliveryDate(text)).toEqual(expected);
});
