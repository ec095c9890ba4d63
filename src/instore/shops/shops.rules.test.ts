/*
 * Looks up shops by code and builds picker rows from small hand-made lists.
 */
import { getArrayIslandByShop, getArrayPickerShops, getShopByOfflineStoreCode } from './shops.rules';

test('uses the last of two shops with the same code', () => {
  const shops = ['1', '2', '3'].map((id) => ({ id, name: '', offline_store_code: id === '3' ? '054' : '012' }));
  expect(getShopByOfflineStoreCode('012', shops)?.id).toBe('2');
  // Codes are compared as whole strings, so the leading zero counts.
  expect(getShopByOfflineStoreCode('12', shops)).toBeNull();
});

test('lists the islands that have shops, and the shops of each', () => {
  // Island 2 occurs twice and 9 has no row, so the ids 2, 1, 9 give the rows 2 and 1 after the
  // head.
  const shops = [2, '1', 2, 9].map((island_id, index) => ({ id: 'abcd'.charAt(index), name: '', island_id }));
  const islands = ['', 1, 2, 3].map((value) => ({ value, label: `island ${value}` }));
  expect(getArrayIslandByShop(shops, islands).map(({ value }) => value)).toEqual(['', 2, 1]);
  expect(getArrayPickerShops(shops, '2').map(({ value }) => value)).toEqual([0, 'a', 'c']);
  expect(getArrayPickerShops(shops, '').map(({ value }) => value)).toEqual([0]);
});
