/*
 * Tests how the version and configuration requests move between stores, and how the registration
 * for push messages is retried. `start` answers each request by the store code in its URL and
 * records these codes in order, so a test can check which stores were tried, and that none was
 * tried twice.
 */
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { apiGetApiVersion, apiGetGlobalConfig, apiPostCustomerPushNotification } from './app.actions';

afterEach(() => jest.restoreAllMocks());

type FakeResponse = readonly [status: number, body: unknown];

/** Fakes a response for each store, and collects the stores of the requests. */
function start(responses: Readonly<Record<string, FakeResponse>>) {
  const app = createTestApp({});
  const requestedStores: string[] = [];
  jest.mocked(fetch).mockImplementation(async (input) => {
    // Split at its slashes, an absolute URL gives the scheme, an empty string, the host and then
    // the path, so index 4 is the second path segment.
    const store = String(input).split('/')[4] ?? '';
    requestedStores.push(store);
    // A store without a prepared response answers with a server error.
    const [status, body] = responses[store] ?? [500, {}];
    return new Response(JSON.stringify(body), { status });
  });
  return { ...app, requestedStores, storeCode: () => app.store.getState().UserReducer.storeCode };
}

const setStore = (value: string) => setUserDataProps({ prop: 'storeCode', value });
/**
 * The code is sent as a number, although `getProposedStore` compares it with the text '-9', so
 * these cases also cover the conversion in between.
 */
const propose = (store: string): FakeResponse => [404, { code: -9, parameters: { default_store_code: store } }];

test.each([
  ['known', 'done', { velmarket_gc: propose('b'), b: [200, { app_version: 12 }] }, ['velmarket_gc', 'b']],
  ['unknown, too', 'refused', { velmarket_gc: propose('b'), b: propose('velmarket_gc') }, ['velmarket_gc', 'b']],
  ['the same one', 'refused', { velmarket_gc: propose('velmarket_gc') }, ['velmarket_gc']],
] as const)(
  'if the store proposed by the backend is %s, the version request is %s',
  async (_, expected, responses, stores) => {
    const { store, requestedStores } = start(responses);
    const { is } = await store.dispatch(apiGetApiVersion());
    expect([requestedStores, is]).toEqual([stores, expected]);
  },
);

/**
 * The name ends up in `imagesBaseHost`, which shows whose configuration was stored.
 */
const configOf = (name: string, defaultStore?: string): FakeResponse => [
  200,
  { images_base_host: name, navigation_config: { default_store_code: defaultStore } },
];

test('a customer without a store gets the default one and its configuration', async () => {
  const { store, requestedStores, storeCode } = start({
    velmarket_gc: configOf('first', 'b'),
    b: configOf('second', 'b'),
  });
  const { is } = await store.dispatch(apiGetGlobalConfig());
  // The second response proposes 'b' again, but the customer has a store by then, so no third
  // request follows.
  expect([requestedStores, storeCode()]).toEqual([['velmarket_gc', 'b'], 'b']);
  expect(store.getState().AppReducer.imagesBaseHost).toBe('second');
  expect(is).toBe('done');
});

test('ignores a stale configuration after a change of store', async () => {
  const { store } = start({ a: configOf('old') });
  store.dispatch(setStore('a'));
  // Not awaited, so that the store changes while the request for 'a' is still running.
  const old = store.dispatch(apiGetGlobalConfig());
  store.dispatch(setStore('b'));
  await old;
  // The repeated request for 'b' fails, so a host of 'old' could come just from the stale
  // response.
  expect(store.getState().AppReducer.imagesBaseHost).toBe('');
});

test.each([
  ['lacks some texts', { images_base_host: 'new' }, 'new'],
  ['is empty', {}, ''],
  ['is an error response', { code: '-1', message: 'Closed' }, ''],
  ['is a web page', '<html></html>', ''],
])('handles a configuration that %s', async (_, body, host) => {
  const { store } = start({ velmarket_gc: [200, body] });
  const { is } = await store.dispatch(apiGetGlobalConfig());
  expect(is === 'done').toBe(host !== '');
  expect(store.getState().AppReducer.imagesBaseHost).toBe(host);
});

test("after a logout while offline, keeps trying to register the phone for a guest's push messages", async () => {
  // Stays the same object throughout: the response added to it later ends the offline phase.
  const responses: Record<string, FakeResponse> = {};
  const { store, sent } = createTestApp(responses);
  store.dispatch(setUserAccessToken('token'));
  jest.useFakeTimers();
  void store.dispatch(apiPostCustomerPushNotification('phone', 'push', 'token'));
  store.dispatch(setUserLogout());
  await jest.advanceTimersByTimeAsync(7_200_000);
  // Forgets the attempts made offline, so that just the later ones are counted.
  sent.length = 0;
  responses['POST customer/pushnotification'] = [200, {}];
  await jest.advanceTimersByTimeAsync(400_000);
  jest.useRealTimers();
  const registrations = sent.filter(({ name }) => name === 'POST customer/pushnotification');
  // The logout makes the registration with 'token' outdated. The guest's has to succeed once and
  // then stop.
  expect(registrations.map(({ token }) => token)).toEqual(['Bearer sandbox-anonymous']);
});
