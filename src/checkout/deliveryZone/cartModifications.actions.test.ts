import { openApp, settle } from '@/api/backend.fake';
import { apiCartModifications } from './cartModifications.actions';

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ code: '-6', message: 'Two products left your cart' }, ['Two products left your cart'], ['GET cart']],
  [{ code: '0', message: 'Nothing changed' }, [], []],
])('of the answer %j the customer reads %j; then follows %j', async (answer, texts, requests) => {
  const { store, names, told } = openApp({ 'GET customer/cart/modifications': [200, answer] });
  await store.dispatch(apiCartModifications(false));
  expect(told()).toEqual(texts);
  await settle();
  expect(names()).toEqual(['GET customer/cart/modifications', ...requests]);
});
