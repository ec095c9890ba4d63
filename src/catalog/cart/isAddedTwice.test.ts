import { isAddedTwice } from './isAddedTwice';

const line = (item_id: string, product_id: string, qty: string) => ({ item_id, product_id, qty });
const bread = line('1', 'bread', '2');

test.each([
  ['once', [{ ...bread, qty: '5' }], false],
  ['twice', [{ ...bread, qty: '8' }], true],
  ['once, with a free product in a line of its own', [{ ...bread, qty: '5' }, line('2', 'bread', '3')], false],
  ['once, and rounded up by the backend', [{ ...bread, qty: '5.1' }], false],
  ['to a new line, twice', [bread, line('2', 'bread', '6')], true],
])('three loaves are added %s', (_, after, isTwice) => {
  expect(isAddedTwice([{ product_id: 'bread', qty: 3 }], [bread], after)).toBe(isTwice);
});
