/*
 * Checks that the app shows the backend's message for the code -6 but not for 0, refetches the
 * cart in both cases, and repeats a request that got no response.
 */
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { apiCartModifications } from './cartModifications.actions';

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ code: '-6', message: 'Two products left your cart' }, ['Two products left your cart']],
  [{ code: '0', message: 'Nothing changed' }, []],
])('for the response %j the app shows %j and refetches the cart', async (response, texts) => {
  const { store, names, dialogs } = createTestApp({ 'GET customer/cart/modifications': [200, response] });
  await store.dispatch(apiCartModifications(false));
  expect(dialogs()).toEqual(texts);
  // The action doesn't wait for the cart request, so a flush is needed before the names are
  // compared.
  await flushPromises();
  expect(names()).toEqual(['GET customer/cart/modifications', 'GET cart']);
});

test('after a lost response, the message about removed products appears later', async () => {
  const responses: Record<string, FakeResponse> = {};
  const { store, dialogs } = createTestApp(responses);
  jest.useFakeTimers();
  await store.dispatch(apiCartModifications(false));
  // The first request found no response in this object. Filling it now lets the repeated one
  // succeed.
  responses['GET customer/cart/modifications'] = [200, { code: '-6', message: 'Two products left your cart' }];
  await jest.advanceTimersByTimeAsync(12_500);
  jest.useRealTimers();
  expect(dialogs()).toEqual(['Two products left your cart']);
});
