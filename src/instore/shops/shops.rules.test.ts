import { getShopByOfflineStoreCode } from './shops.rules';

test('of two shops with the same store code the later one counts', () => {
  const shops = ['1', '2', '3'].map((id) => ({ id, name: '', offline_store_code: id === '3' ? '054' : '012' }));
  expect(getShopByOfflineStoreCode('012', shops)?.id).toBe('2');
  expect(getShopByOfflineStoreCode('12', shops)).toBeNull();
});
