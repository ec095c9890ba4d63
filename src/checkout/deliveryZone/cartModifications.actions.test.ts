import { openApp, flushPromises } from '@/api/backend.fake';
import { apiCartModifications } from './cartModifications.actions';

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ code: '-6', message: 'Two products left your cart' }, ['Two products left your cart']],
  [{ code: '0', message: 'Nothing changed' }, []],
])('of the answer %j the customer reads %j; the cart is read with its new prices', async (answer, texts) => {
  const { store, names, told } = openApp({ 'GET customer/cart/modifications': [200, answer] });
  await store.dispatch(apiCartModifications(false));
  expect(told()).toEqual(texts);
  await flushPromises();
  expect(names()).toEqual(['GET customer/cart/modifications', 'GET cart']);
});
