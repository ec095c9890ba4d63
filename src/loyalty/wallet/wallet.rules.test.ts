import { WalletHelper, encodeCardNumber } from './wallet.rules';

const { getCardAmount, getCardTypesDataById, getCartQty, getRestrictedProductsInfo, getTransactionAmount } =
  WalletHelper;

test.each([
  ['12.5', '12,50€'],
  ['0', '0,00€'],
  ['', ''],
])('shows a balance of "%s" as "%s"', (balance_amount, shown) =>
  expect(getCardAmount({ number: '1', balance_amount })).toBe(shown),
);

test.each([
  ['10.25', '0', '+10,25€'],
  ['0', '3.5', '-3,5€'],
  ['10.25', '3.5', '-3,5€'],
  ['0', '0', ''],
])('shows a transaction with %s in and %s out as "%s"', (input_amount, output_amount, shown) =>
  expect(getTransactionAmount({ input_amount, output_amount })).toBe(shown),
);

test.each([
  ['2810004100013', false, '****     ****     ****     0013'],
  ['7035004100010016', true, '****     ****     ****     0016'],
  ['7035004100010016', false, '****     ****     ****     ***0016'],
])('masks the number %s except for its last digits', (number, isVemoBP, shown) =>
  expect(encodeCardNumber(number, isVemoBP).join('')).toBe(shown),
);

test('finds a card type by its exact id, or the last one if several have that id', () => {
  const types = [
    { id: '1', code: 'A', name: 'old' },
    { id: '11', code: 'B', name: 'other' },
    { id: '1', code: 'C', name: 'new' },
  ];
  expect(getCardTypesDataById(types, 1).name).toBe('new');
  expect(getCardTypesDataById(types, 2)).toEqual({});
});

const line = (item_id: string) => ({ item_id, product_id: item_id, name: item_id, qty: '1.5' });

test("finds the cart lines that a card can't pay for", () => {
  const cart = { items: [line('7'), line('8')] };
  const barred = [{ quote_item_id: 8 }, { quote_item_id: '9' }];
  expect(getRestrictedProductsInfo(cart, barred)).toEqual([line('8')]);
  expect(getRestrictedProductsInfo(null, barred)).toEqual([]);
  expect(getCartQty(line('8'))).toBe('2 uds');
});
