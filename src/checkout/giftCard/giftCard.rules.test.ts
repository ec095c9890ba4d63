import { amountIn, problemOf } from './giftCard.rules';

const EMPTY = 'checkoutListGiftCard.messageEmpty';
const LOWER = 'checkoutListGiftCard.messageLower';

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
])('%j of a card with %j for a purchase of %j: %j', (typed, balance, total, problem) =>
  expect(problemOf(typed, balance, total)).toBe(problem),
);

test('cents are sent, whichever sign stands before them', () =>
  expect(['20,5', '20.50', '20'].map(amountIn)).toEqual([20.5, 20.5, 20]));
