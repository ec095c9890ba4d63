/*
 * Checks how a product is matched with cart lines: by SKU, by the chosen options, or by the line
 * that opened the page. The rules are called directly with hand-made state, without a store. The
 * last test covers the reverse direction, from a cart line's values to the pickers of the page.
 */
import { type CartItem, CartReducer } from '../cart/cart.state';
import { getCartLineOfPage, getProductChildrenOnCart, getChosenValuePerOption } from './product.rules';
import { type GroupedOption, ProductReducer, type ProductState } from './product.state';

/**
 * The id joins the SKU and the values, so `line('ham', 'large', 'thin')` is "hamlargethin", which
 * the expectations below use.
 */
const line = (sku: string | undefined, ...values: string[]): CartItem => ({
  item_id: `${sku}${values.join('')}`,
  product_id: 'p',
  name: 'Ham',
  qty: '1',
  sku,
  custom_options: values.map((option_value) => ({ option_value })),
});

// For "100", the digit before it in "2100" and after it in "1001" and "2-1001" marks a longer
// number. "A1-KG" and "A1UN" continue with no digit, so they count as children.
test.each([
  ["the product's SKU, not a longer one", '12', ['123', '12', '12'], ['12', '12']],
  ['the SKUs of child products, if its own is missing', 'A1', ['B1', 'A1-KG', 'A1UN'], ['A1-KG', 'A1UN']],
  ['no SKU that only contains the same digits', '100', ['2100', '1001', '2-1001'], []],
  ['no SKU if the product has none', '', ['12', undefined], []],
])('finds cart lines with %s', (_, sku, skus, expected) => {
  const found = getProductChildrenOnCart(
    { sku },
    skus.map((each) => line(each)),
  );
  expect(found.map((each) => each.sku)).toEqual(expected);
});

/**
 * The values can stay empty: finding a cart line uses only the number and order of the options,
 * not what they offer.
 */
const sliced = { id: 'a', label: 'Sliced', options: [] };
const size = { id: 'b', label: 'Size', options: [] };
const ham = { product_id: 'p', name: 'Ham', sku: 'ham', measure_unit: 'KG' } as const;
const pieces: GroupedOption = { product_id: 'p1', sku: 'ham-UN', measure_unit: 'UN' };
const slices: GroupedOption = { product_id: 'p2', sku: 'ham-KG', measure_unit: 'KG', custom_options: [sliced] };
const grouped = {
  data: { ...ham, product_options: { grouped_options: [pieces, slices] } },
  dataCustomOptions: [pieces, slices],
};
/**
 * Points to the "small, thin" line below, which therefore wins over the chosen options as long as
 * it is in the cart.
 */
const opened = { ...ham, item_type: 'cart', item_id: 'hamsmallthin' } as const;

// "large" twice doesn't match "large" and "thin", since repeated values count. Without options,
// the first line with the SKU is taken. For units, no line has the SKU "ham-UN".
test.each<[string, Partial<ProductState>, string | undefined]>([
  ['both options, in any order', { dataCustomOptionsValues: ['thin', 'large'] }, 'hamlargethin'],
  ['one value twice', { dataCustomOptionsValues: ['large', 'large'] }, undefined],
  ['a missing option', { dataCustomOptionsValues: ['large', ''] }, undefined],
  ['a product without options', { dataCustomOptions: [] }, 'hamlargethin'],
  [
    'a weight, with its option',
    { ...grouped, checkBoxWeight: true, dataCustomOptionsValues: ['thin', ''] },
    'ham-KGthin',
  ],
  ['units', { ...grouped, checkBoxUnits: true, dataCustomOptionsValues: ['', ''] }, undefined],
  [
    'the same options, if the opened line was removed',
    { data: { ...opened, item_id: 'gone' }, dataCustomOptionsValues: ['thin', 'large'] },
    'hamlargethin',
  ],
  ['new options of an opened line', { data: opened, dataCustomOptionsValues: ['thick', 'large'] }, 'hamsmallthin'],
])('finds the right cart line, or none, for %s', (_, page, expected) => {
  const items = [line('ham', 'large', 'thin'), line('ham', 'small', 'thin'), line('ham-KG', 'thin')];
  const found = getCartLineOfPage({
    ProductReducer: { ...ProductReducer.initial, data: ham, dataCustomOptions: [sliced, size], ...page },
    CartReducer: { ...CartReducer.initial, cart: { items } },
  });
  expect(found?.item_id).toBe(expected);
});

test("sorts a cart line's values like the product's options, even if two options have the same values", () => {
  const yesOrNo = [
    { option_value: '1', option_label: 'Yes' },
    { option_value: '0', option_label: 'No' },
  ];
  const pickers = [
    { id: 'a', label: 'Sliced', options: yesOrNo },
    { id: 'b', label: 'Vacuum', options: yesOrNo },
    { id: 'c', label: 'Size', options: [{ option_value: '7', option_label: 'Large' }] },
  ];
  // "Vacuum" and "Sliced" offer the same values, so only the label tells them apart, and the
  // positions differ from the product's order. "9" isn't offered by "Size", which leaves that
  // picker empty.
  const chosen = [
    { label: 'Vacuum', option_value: '1', position: 1 },
    { label: 'Sliced', option_value: '0', position: 2 },
    { label: 'Size', option_value: '9', position: 3 },
  ];
  expect(getChosenValuePerOption(pickers, chosen)).toEqual(['0', '1', '']);
});
