import { amountToType, assignedCardOf, maskedNumber } from './assignedCard.rules';

const purse = { number: '2810004100123', card_type: { id: '1', name: 'Purse' }, balance_amount: '1234.5' };

test.each([
  ['all that is on it', [], '1234,50'],
  ['what it pays already', [{ card: purse, amount: '5.00', amount_formatted: '5,00 €' }], '5,00'],
])('a card starts with %s', (_, applied, amount) => expect(amountToType(assignedCardOf(purse, applied))).toBe(amount));

test.each([
  [purse.number, false],
  ['7035004100010123', true],
])('of the number %s only the end is shown', (cardNumber, isVemoBP) =>
  expect(maskedNumber({ cardNumber, isVemoBP })).toBe('**** **** **** 0123'),
);
