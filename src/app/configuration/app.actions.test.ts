import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { openApp } from '@/api/backend.fake';
import { apiGetApiVersion, apiGetGlobalConfig } from './app.actions';
import { setPushIds } from './app.state';

afterEach(() => jest.restoreAllMocks());

type Answer = readonly [status: number, body: unknown];

/** The app before a backend that answers by store, and the stores that it is asked for. */
function start(answers: Readonly<Record<string, Answer>>) {
  const app = openApp({});
  const asked: string[] = [];
  jest.mocked(fetch).mockImplementation(async (input) => {
    const store = String(input).split('/')[4] ?? '';
    asked.push(store);
    const [status, body] = answers[store] ?? [500, {}];
    return new Response(JSON.stringify(body), { status });
  });
  return { ...app, asked, storeCode: () => app.store.getState().UserReducer.storeCode };
}

const setStore = (value: string) => setUserDataProps({ prop: 'storeCode', value });
const propose = (store: string): Answer => [404, { code: -9, parameters: { default_store_code: store } }];

test.each([
  ['known', { velmarket_gc: propose('b'), b: [200, { app_version: 12 }] }, ['velmarket_gc', 'b'], 'done'],
  ['unknown too', { velmarket_gc: propose('b'), b: propose('velmarket_gc') }, ['velmarket_gc', 'b'], 'refused'],
  ['its own', { velmarket_gc: propose('velmarket_gc') }, ['velmarket_gc'], 'refused'],
] as const)('a store that the backend proposes in place of an unknown one is %s', async (_, answers, stores, ended) => {
  const { store, asked } = start(answers);
  const { is } = await store.dispatch(apiGetApiVersion());
  expect([asked, is]).toEqual([stores, ended]);
});

const configOf = (name: string, defaultStore?: string): Answer => [
  200,
  { images_base_host: name, navigation_config: { default_store_code: defaultStore } },
];

test('a customer without a store takes the default one, and its configuration alone', async () => {
  const { store, asked, storeCode } = start({ velmarket_gc: configOf('first', 'b'), b: configOf('second', 'b') });
  const { is } = await store.dispatch(apiGetGlobalConfig());
  expect([asked, storeCode()]).toEqual([['velmarket_gc', 'b'], 'b']);
  expect(store.getState().AppReducer.imagesBaseHost).toBe('second');
  expect(is).toBe('done');
});

test('the configuration of a store that the customer has left meanwhile is dropped', async () => {
  const { store } = start({ a: configOf('old') });
  store.dispatch(setStore('a'));
  const old = store.dispatch(apiGetGlobalConfig());
  store.dispatch(setStore('b'));
  await old;
  expect(store.getState().AppReducer.imagesBaseHost).toBe('');
});

test.each([
  ['lacks some of its texts', { images_base_host: 'new' }, 'new'],
  ['is empty', {}, ''],
  ['is a refusal', { code: '-1', message: 'Closed' }, ''],
  ['is a web page', '<html></html>', ''],
])('an answer that %s counts as a configuration, or as a failure that changes nothing', async (_, body, host) => {
  const { store } = start({ velmarket_gc: [200, body] });
  const { is } = await store.dispatch(apiGetGlobalConfig());
  expect(is === 'done').toBe(host !== '');
  expect(store.getState().AppReducer.imagesBaseHost).toBe(host);
});

test('a logout without a connection takes the phone out of the messages as soon as there is one', async () => {
  const answers: Record<string, Answer> = {};
  const { store, sent } = openApp(answers);
  store.dispatch(setPushIds({ phoneId: 'phone', tokenPush: 'push' }));
  store.dispatch(setUserAccessToken('token'));
  jest.useFakeTimers();
  store.dispatch(setUserLogout());
  await jest.advanceTimersByTimeAsync(7_200_000);
  sent.length = 0;
  answers['POST customer/pushnotification'] = [200, {}];
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  const told = sent.filter(({ name }) => name === 'POST customer/pushnotification');
  expect(told.map(({ token }) => token)).toEqual(['Bearer sandbox-anonymous']);
});
