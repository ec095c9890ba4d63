/*
 * Checks which typed gift card amounts are accepted and how they are parsed.
 */
import { parseEuros, getAmountError } from './giftCard.rules';

const EMPTY = 'checkoutListGiftCard.messageEmpty';
const LOWER = 'checkoutListGiftCard.messageLower';

// The amount may equal the balance but must stay below the total: 25.50 passes with a balance of
// 25,50 €, while 40 fails with a total of 40,00 €.
test.each([
  ['24,99', '25,50 €', '40,00 €', undefined],
  ['25.50', '25,50 €', '40,00 €', undefined],
  ['25,51', '25,50 €', '40,00 €', LOWER],
  ['40', '100,00 €', '40,00 €', LOWER],
  ['1234,55', '2.000,00 €', '1.234,56 €', undefined],
  ['0', '25,50 €', '40,00 €', LOWER],
  ['abc', '25,50 €', '40,00 €', LOWER],
  [' ', '25,50 €', '40,00 €', EMPTY],
  ['20', '', '', undefined],
])('paying %j with a balance of %j and a total of %j: %j', (typed, balance, total, problem) =>
  expect(getAmountError(typed, balance, total)).toBe(problem),
);

test('parses cents after a comma or a point', () =>
  expect(['20,5', '20.50', '20'].map(parseEuros)).toEqual([20.5, 20.5, 20]));
