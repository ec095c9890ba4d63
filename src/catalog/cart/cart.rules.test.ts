import {
  getBlackFriday,
  getBlackFridayInfo,
  getCartAnniversary,
  getCartAnniversaryInfo,
  getCartAppliedCoupons,
  getCartCustomOptionsLabel,
  getCartQuantityLabel,
  getRefusedLines,
} from './cart.rules';

const custom_options = [
  { option_value: '2', value: 'Sliced', position: 2 },
  { option_value: '1', value: 'Large', position: 1 },
];

test.each([
  ['steppers in its place', { measure_unit: 'UN', qty: '3' }, ''],
  ['units with options', { measure_unit: 'UN', qty: '3', custom_options }, '3 uns.'],
  ['one unit with options', { measure_unit: 'UN', qty: '1', custom_options }, '1 un.'],
  ['kilograms and grams', { measure_unit: 'KG', qty: '1.250' }, '1kg 250grs'],
  ['whole kilograms', { measure_unit: 'KG', qty: '2.000' }, '2kgs 0grs'],
  ['grams', { measure_unit: 'KG', qty: '0.050' }, '50grs'],
] as const)('the quantity of a line: %s', (_, line, label) => {
  expect(getCartQuantityLabel({ ...line, custom_options: 'custom_options' in line ? custom_options : [] })).toBe(label);
});

test("a line's options stand in their order, and the cart keeps its own", () => {
  const line = Object.freeze({ custom_options: Object.freeze([...custom_options]) as typeof custom_options });
  expect(getCartCustomOptionsLabel(line)).toBe('Large - Sliced');
  const cart = { kupla_coupon_codes: ['digital'], coupon_code: 'typed' };
  expect(getCartAppliedCoupons(cart)).toEqual(['digital', 'typed']);
  expect(cart.kupla_coupon_codes).toEqual(['digital']);
});

test('what the cart tells of campaigns', () => {
  const cart = {
    extra_info: [
      { code: 'anniversary', info: [{ key: 'qty', value: '3' }] },
      { code: 'blackfriday', info: [{ key: 'show_text_in_checkout', value: '1' }] },
    ],
  };
  expect(getCartAnniversary(getCartAnniversaryInfo(cart))).toEqual({ label: '', value: '3' });
  expect(getBlackFridayInfo(getBlackFriday(cart))).toEqual({ label: '', value: '', enable: true });
  expect(getCartAnniversary(getCartAnniversaryInfo({}))).toBeUndefined();
});

test.each([
  ['You can buy at most 6 of “Goat milk”.', ['Goat milk', 'Goat milk']],
  ['We have no “Bread” and no “Milk” left.', ['Milk', 'Bread']],
  ['Your cart is too heavy.', []],
  ['', []],
])('"%s" speaks of %j', (refusal, names) => {
  const lines = ['Milk', 'Goat milk', 'Goat milk', 'Bread', ''].map((name, index) => ({
    item_id: String(index),
    product_id: name,
    name,
    qty: '1',
  }));
  expect(getRefusedLines(lines, refusal).map(({ name }) => name)).toEqual(names);
});
