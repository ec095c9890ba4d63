import { getInitialAmount, isLinkedToCart, maskCardNumber, toAssignedCard } from './assignedCard.rules';

const purse = { number: '2810004100123', card_type: { id: '1', name: 'Purse' }, balance_amount: '1234.5' };

test.each([
  ["the card's balance", [], '1234,50'],
  ['the amount that is already applied', [{ card: purse, amount: '5.00', amount_formatted: '5,00 €' }], '5,00'],
])('prefills %s', (_, applied, amount) => expect(getInitialAmount(toAssignedCard(purse, applied))).toBe(amount));

test.each([
  [purse.number, false],
  ['7035004100010123', true],
])('masks the card number %s except for its end', (cardNumber, isVemoBP) =>
  expect(maskCardNumber({ cardNumber, isVemoBP })).toBe('**** **** **** 0123'),
);

test.each([
  ['7056904100010016', true],
  ['7056 9041 0001 0024', false],
  ['**** 0016', true],
  ['**** 0024', false],
  [undefined, true],
])("recognises the plan's card if the cart contains the number %s", (bp_card, isLinked) =>
  expect(isLinkedToCart({ use_bp_card: true, bp_card }, '7056904100010016')).toBe(isLinked),
);
