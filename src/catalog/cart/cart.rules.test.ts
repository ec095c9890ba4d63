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
  ['units that have steppers instead', { measure_unit: 'UN', qty: '3' }, ''],
  ['units with options', { measure_unit: 'UN', qty: '3', custom_options }, '3 uns.'],
  ['one unit with options', { measure_unit: 'UN', qty: '1', custom_options }, '1 un.'],
  ['kilograms and grams', { measure_unit: 'KG', qty: '1.250' }, '1kg 250grs'],
  ['whole kilograms', { measure_unit: 'KG', qty: '2.000' }, '2kgs 0grs'],
  ['grams', { measure_unit: 'KG', qty: '0.050' }, '50grs'],
] as const)('returns the quantity label for %s', (_, line, label) => {
  expect(getCartQuantityLabel({ ...line, custom_options: 'custom_options' in line ? custom_options : [] })).toBe(label);
});

test("sorts a line's options and lists the applied coupons, without changing the cart", () => {
  const line = Object.freeze({ custom_options: Object.freeze([...custom_options]) as typeof custom_options });
  expect(getCartCustomOptionsLabel(line)).toBe('Large - Sliced');
  const cart = { kupla_coupon_codes: ['digital'], coupon_code: 'typed' };
  expect(getCartAppliedCoupons(cart)).toEqual(['digital', 'typed']);
  expect(cart.kupla_coupon_codes).toEqual(['digital']);
});

test("returns the cart's information about campaigns", () => {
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
])('the refusal "%s" names the lines %j', (refusal, names) => {
  const lines = ['Milk', 'Goat milk', 'Goat milk', 'Bread', ''].map((name, index) => ({
    item_id: String(index),
    product_id: name,
    name,
    qty: '1',
  }));
  expect(getRefusedLines(lines, refusal).map(({ name }) => name)).toEqual(names);
});
