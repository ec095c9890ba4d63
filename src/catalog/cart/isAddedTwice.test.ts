/*
 * Compares carts from before and after an addition, and expects true where a single line has grown
 * by at least twice the added quantity.
 */
import { isAddedTwice } from './isAddedTwice';

const line = (item_id: string, product_id: string, qty: string) => ({ item_id, product_id, qty });
const bread = line('1', 'bread', '2');

// Starting from 2 loaves, 5 is a growth of 3 and 8 a growth of 6, which is twice 3. A growth of
// 3.1 stays below that.
test.each([
  ['once', [{ ...bread, qty: '5' }], false],
  ['twice', [{ ...bread, qty: '8' }], true],
  ['once, with a free product in a line of its own', [{ ...bread, qty: '5' }, line('2', 'bread', '3')], false],
  ['once, and rounded up by the backend', [{ ...bread, qty: '5.1' }], false],
  ['to a new line, twice', [bread, line('2', 'bread', '6')], true],
])('three loaves are added %s', (_, after, isTwice) => {
  expect(isAddedTwice([{ product_id: 'bread', qty: 3 }], [bread], after)).toBe(isTwice);
});

test('compares each option of a product on its own', () => {
  const added = ['sliced', 'whole'].map((option_value) => ({
    product_id: 'bread',
    qty: 1,
    options: [{ option_value }],
  }));
  // Without the options, the added quantity would count as 2, and a doubled line with 2 would stay
  // below the limit of 4.
  const inCart = (qty: string) =>
    added.map(({ options }, index) => ({ ...line(String(index), 'bread', qty), custom_options: options }));
  expect([isAddedTwice(added, [], inCart('1')), isAddedTwice(added, [], inCart('2'))]).toEqual([false, true]);
});
