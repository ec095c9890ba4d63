import type { CartItem } from '../cart/cart.state';
import { getLineOfChoice, getProductChildrenOnCart, valuesOfLine } from './product.rules';

const line = (sku: string | undefined, ...values: string[]): CartItem => ({
  item_id: `${sku}${values.join('')}`,
  product_id: 'p',
  name: 'Ham',
  qty: '1',
  sku,
  custom_options: values.map((option_value) => ({ option_value })),
});

test.each([
  ['its own code, not a longer one', '12', ['123', '12', '12'], ['12', '12']],
  ['the codes of its variants', 'A1', ['B1', 'A1-KG', 'A1-UN'], ['A1-KG', 'A1-UN']],
  ['nothing without a code', '', ['12', undefined], []],
])("a product's lines carry %s", (_, sku, codes, expected) => {
  const found = getProductChildrenOnCart(
    { sku },
    codes.map((code) => line(code)),
  );
  expect(found.map((each) => each.sku)).toEqual(expected);
});

test("a line's options go to the product's choices, which come in another order and may share values", () => {
  const yesOrNo = [
    { option_value: '1', option_label: 'Yes' },
    { option_value: '0', option_label: 'No' },
  ];
  const pickers = [
    { id: 'a', label: 'Sliced', options: yesOrNo },
    { id: 'b', label: 'Vacuum', options: yesOrNo },
    { id: 'c', label: 'Size', options: [{ option_value: '7', option_label: 'Large' }] },
  ];
  const chosen = [
    { label: 'Vacuum', option_value: '1', position: 1 },
    { label: 'Sliced', option_value: '0', position: 2 },
    { label: 'Size', option_value: '9', position: 3 },
  ];
  expect(valuesOfLine(pickers, chosen)).toEqual(['0', '1', '']);
});
