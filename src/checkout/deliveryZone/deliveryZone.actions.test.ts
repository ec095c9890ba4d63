/*
 * Tests the lookup of a delivery zone by postal code: which input is sent, how a failure is shown,
 * and which response counts when several requests are under way. The helper lookUp types the
 * postal code into the state before it sends the request, because a response is dropped once the
 * typed postal code has changed.
 */
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setTypedPostalCode } from '../postalCode/postalCode.actions';
import { apiGetDeliveryZone } from './deliveryZone.actions';

const LOOKUP = 'GET config/deliveryzone';

const open = (responses: FakeResponses) => {
  const app = createTestApp(responses);
  const slice = () => app.store.getState().PostalCodeReducer;
  const lookUp = async (postalCode: string) => {
    app.store.dispatch(setTypedPostalCode(postalCode));
    const result = await app.store.dispatch(apiGetDeliveryZone(postalCode, { showsError: true }));
    return result?.is === 'done';
  };
  return { ...app, slice, lookUp };
};

afterEach(() => jest.restoreAllMocks());

test.each(['', '3500', '3500a'])("doesn't send a request for the invalid postal code %j", async (postalCode) => {
  const { lookUp, slice, sent } = open({});
  await expect(lookUp(postalCode)).resolves.toBe(false);
  expect(slice().error).toEqual([{ key: 'postalCode', value: 'Postal Code must have at least 5 characters' }]);
  expect(sent).toEqual([]);
});

test.each<[string, FakeResponses]>([
  ['a refusal', { [LOOKUP]: [400, { code: '-1', message: 'Five digits, please' }] }],
  ['a server error', { [LOOKUP]: [500] }],
  ['a network error', {}],
])('shows %s once, and allows a retry', async (_, responses) => {
  const { lookUp, slice, dialogs } = open(responses);
  await expect(lookUp('35001')).resolves.toBe(false);
  expect(dialogs()).toHaveLength(1);
  expect(slice()).toMatchObject({ postalCode: '35001', isLoading: false, matched: false });
});

test('ignores a response if the customer has typed another postal code', async () => {
  const { lookUp, slice, store } = open({});
  // Holds one function for each request, in the order of sending, so that the test decides when
  // each is answered.
  const responses: ((matched: boolean) => void)[] = [];
  jest
    .mocked(global.fetch)
    .mockImplementation(
      () =>
        new Promise((resolve) =>
          responses.push((matched) => resolve(new Response(JSON.stringify({ matched, shops: [] })))),
        ),
    );
  const [first, second] = [lookUp('35001'), lookUp('38201')];
  await flushPromises();
  responses[0]?.(true);
  await flushPromises();
  // The answer for 35001 came after 38201 was typed, so it neither sets matched nor ends the
  // loading of the second lookup.
  expect(slice()).toMatchObject({ matched: false, isLoading: true });

  store.dispatch(setTypedPostalCode('3820'));
  expect(slice().isLoading).toBe(false);
  // Types 38201 again. The second request asked for the same postal code, but typing 3820 in
  // between has made it stale, so only the third answer, true, counts.
  const third = lookUp('38201');
  await flushPromises();
  responses[1]?.(false);
  responses[2]?.(true);
  await expect(Promise.all([first, second, third])).resolves.toEqual([false, false, true]);
  expect(slice()).toMatchObject({ matched: true, isLoading: false });
});
