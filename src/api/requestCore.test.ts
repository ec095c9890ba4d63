import { type Navigator, setNavigator } from '@/app/router/RouteManager';
import { UserReducer } from '@/account/session/user.state';
import { AppReducer } from '@/app/configuration/app.state';
import { makeStore } from '@/app/store';
import { WifiReducer } from '@/instore/wifi/wifi.state';
import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';
import { type Reader, listOf, record, text } from './answer';
import { launchAsyncTask } from './launchAsyncTask';
import type { RequestType } from './requestTypes';

jest.mock('@/platform/dialogs', () => ({ showDialog: jest.fn() }));
jest.mock('@/platform/settings', () => ({
  settings: { APP_ACCESS_TOKEN_ANONIMOUS: 'anonymous', BASE_URL: 'https://discovery.test' },
}));

const dialog = jest.mocked(showDialog);
const fetchMock = jest.fn<Promise<Response>, [string, RequestInit]>();
const openScene = jest.fn();
const navigator = (scene?: 'home'): Navigator => ({
  open: openScene,
  pop: jest.fn(),
  popTo: jest.fn(),
  refresh: jest.fn(),
  currentScene: () => scene,
  sceneBeneath: () => scene,
});

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  global.fetch = fetchMock as typeof fetch;
  setNavigator(navigator('home'));
});

type Options = {
  path?: string;
  token?: string | null;
  isSilent?: boolean;
  url?: string;
  wifi?: string;
  /** Who is logged in. */
  customer?: string;
  read?: Reader<unknown>;
};

/** Sends a request through a new store, and tells which callback ran, with what. */
async function send(
  tag: RequestType,
  {
    path = 'rest/x',
    token,
    isSilent,
    url = 'https://backend.test',
    wifi = '',
    read = record(),
    customer = 'mine',
  }: Options = {},
) {
  const store = makeStore({
    AppReducer: { ...AppReducer.initial, url },
    UserReducer: { ...UserReducer.initial, accessToken: customer },
    WifiReducer: { ...WifiReducer.initial, url: wifi },
  });
  const ran: unknown[] = [];
  const arrived = await store.dispatch(
    launchAsyncTask<unknown>(
      tag,
      'GET',
      path,
      { token, isSilent },
      undefined,
      read,
      (...given) => void ran.push(['onError', ...given]),
      (...given) => void ran.push(['onSuccess', ...given]),
    ),
  );
  return { arrived, ran };
}

const answer = (status: number, body: unknown = {}) =>
  fetchMock.mockImplementation(async () => new Response(JSON.stringify(body), { status }));

const told = () => dialog.mock.calls.map(([, message]) => message);

test.each<[string, RequestType, Options, address: string, token: string | undefined]>([
  ["the customer's token", 'GET_CART', { token: 'mine' }, 'https://backend.test/rest/x', 'Bearer mine'],
  ["a guest's empty token", 'GET_CART', { token: '' }, 'https://backend.test/rest/x', 'Bearer anonymous'],
  ['no token', 'GET_CART', {}, 'https://backend.test/rest/x', 'Bearer anonymous'],
  [
    'slashes on both sides',
    'GET_CART',
    { path: '/rest/x', url: 'https://backend.test/shop//' },
    'https://backend.test/shop/rest/x',
    'Bearer anonymous',
  ],
  ['the discovery', 'GET_URL', { path: '' }, 'https://discovery.test', 'Bearer anonymous'],
  [
    "the shop's Wi-Fi, which must not get a token",
    'GET_WIFI_URL_CONFIRMATION',
    { path: '', wifi: 'http://portal.test/?a=1' },
    'http://portal.test/?a=1',
    undefined,
  ],
])('%s', async (_name, tag, options, address, token) => {
  answer(200);
  await send(tag, options);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  const [calledAddress, { headers, credentials }] = fetchMock.mock.lastCall ?? ['', {}];
  expect([calledAddress, new Headers(headers).get('Authorization') ?? undefined]).toEqual([address, token]);
  expect(credentials).toBe('omit');
});

const failed = strings('error.server500');
const requested = strings('rememberPassword.passwordAlreadyRequested');

type Callback = 'onError' | 'onSuccess';

test.each<[status: number, tag: RequestType, body: object, callback?: [Callback, 'body' | 'answer'], alert?: string]>([
  [200, 'GET_CART', { code: '-1' }, ['onSuccess', 'body']],
  [400, 'GET_CART', { code: '-1' }, ['onError', 'body']],
  [402, 'POST_LOGIN', { error: 'invalidUsername' }, ['onSuccess', 'answer']],
  [402, 'POST_LOGIN', { error: 'other' }],
  [403, 'GET_CART', { error: 'other', response: [] }],
  [403, 'GET_CART', { error: 'other', response: ['x'] }, ['onError', 'answer']],
  [403, 'POST_REMEMBER_PASSWORD', { error: 'passwordAlreadyRequested' }, undefined, requested],
  [404, 'GET_CART', { code: '-9' }, ['onError', 'answer']],
  [201, 'GET_CART', {}, undefined, failed],
  [500, 'GET_CART', {}, undefined, failed],
  // The gate would wait for ever.
  [500, 'GET_API_VERSION', {}, ['onError', 'answer']],
  // No configuration: the last one must stay.
  [200, 'GET_GLOBAL_CONFIG', [], ['onError', 'answer']],
])('status %d of %s with %j', async (...[status, tag, body, callback, alert]) => {
  answer(status, body);
  const { arrived, ran } = await send(tag);
  const [name, form] = callback ?? [];
  expect(ran).toEqual(name ? [[name, tag, form === 'body' ? body : { status, data: body }]] : []);
  expect(told()).toEqual(alert ? [alert] : []);
  expect(arrived).toBe(true);
});

test('an expired session is told once at a time, and its button logs out', async () => {
  answer(401);
  setNavigator(navigator());
  await send('GET_CART');
  expect(told()).toEqual([]);

  setNavigator(navigator('home'));
  const all = await Promise.all([send('GET_CART'), send('GET_HOMES')]);
  expect(all.flatMap(({ ran }) => ran)).toEqual([]);
  expect(told()).toEqual([strings('login.sessionExpireMessage')]);

  const press = () => dialog.mock.lastCall?.[2][0]?.onPress?.();
  press();
  expect(openScene).toHaveBeenCalledWith('user', expect.objectContaining({ logout: true }));
  await send('GET_CART');
  expect(dialog).toHaveBeenCalledTimes(2);
  press();
});

test('a guest has no session that could expire', async () => {
  answer(401);
  await send('GET_CART', { customer: '' });
  await send('POST_PUSH_NOTIFICATION', { customer: '', isSilent: true });
  expect(told()).toEqual([failed]);
});

const noAnswer = { status: '408', data: { code: -1 } };

test.each<[RequestType, ran: unknown[]]>([
  ['GET_CART', []],
  ['GET_URL', [['onError', 'GET_URL', noAnswer]]],
  ['GET_CUSTOMER_EXTRA_INFO', [['onError', 'GET_CUSTOMER_EXTRA_INFO', noAnswer]]],
])('%s without a connection', async (tag, ran) => {
  fetchMock.mockRejectedValue(new TypeError('Network request failed'));
  expect(await send(tag)).toEqual({ arrived: false, ran });
  expect(dialog).not.toHaveBeenCalled();
});

test('nothing is sent while the address is unknown', async () => {
  expect(await send('GET_WIFI_URL_CONFIRMATION', { path: '' })).toEqual({ arrived: false, ran: [] });
  expect(fetchMock).not.toHaveBeenCalled();
});

type Shelf = { name: string; products: { id: string; children?: object[] }[] };
const product = record<Shelf['products'][number]>({ id: text }, { children: listOf(record()) });
const shelf = record<Shelf>({ name: text, products: listOf(product) });

test.each<[string, sent: unknown, read: unknown]>([
  ['a web page', '<html></html>', undefined],
  ['null', null, undefined],
  ['without its name', { products: [] }, undefined],
  ['with nonsense in the place of its list', { name: 'Milk', products: {} }, undefined],
  [
    'with records that lack their id, or hold a list that is none',
    { name: 'Milk', more: 1, products: [null, {}, { id: 7, children: 'no' }, { id: 'a', children: [null, {}] }] },
    { name: 'Milk', more: 1, products: [{ id: '7' }, { id: 'a', children: [{}] }] },
  ],
])('an answer of status 200: %s', async (_, sent, expected) => {
  answer(200, sent);
  const { arrived, ran } = await send('GET_HOMES', { read: shelf });
  expect([arrived, ran]).toEqual([true, expected ? [['onSuccess', 'GET_HOMES', expected]] : []]);
  expect(told()).toEqual(expected ? [] : [failed]);
});

test('a refusal of status 200 needs nothing of what an answer holds', async () => {
  const refusal = { code: '-4', message: 'From another shop only' };
  answer(200, refusal);
  expect((await send('GET_CART', { read: shelf })).ran).toEqual([['onError', 'GET_CART', refusal]]);
  expect(told()).toEqual([]);
});

test('every request ends: what the start waits for or the app does by itself after ten seconds, any other after a minute', async () => {
  jest.useFakeTimers();
  fetchMock.mockImplementation(
    (_address, { signal }) => new Promise((_resolve, reject) => signal?.addEventListener('abort', reject)),
  );
  const ended: string[] = [];
  void send('GET_API_VERSION').then(() => ended.push('start'));
  void send('GET_CART', { isSilent: true }).then(() => ended.push('by itself'));
  void send('GET_CART').then(() => ended.push('asked for'));
  await jest.advanceTimersByTimeAsync(9_999);
  expect(ended).toEqual([]);
  await jest.advanceTimersByTimeAsync(50_000);
  expect(ended).toEqual(['start', 'by itself']);
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toEqual(['start', 'by itself', 'asked for']);
  jest.useRealTimers();
});
