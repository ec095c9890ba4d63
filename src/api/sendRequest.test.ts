import { format } from 'node:util';
import { UserReducer } from '@/account/session/user.state';
import { AppReducer } from '@/app/configuration/app.state';
import { type Navigator, setNavigator } from '@/app/router/RouteManager';
import { makeStore } from '@/app/store';
import { WifiReducer } from '@/instore/wifi/wifi.state';
import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';
import { type Parser, listOf, record, text } from './parser';
import { type QueryOptions, fetchQuery } from './fetchQuery';
import { endpoint } from './endpoint';
import { showBackendMessage } from './showError';
import { successMessageOf } from './statusBody';
import type { RequestType } from './requestTypes';

jest.mock('@/platform/dialogs', () => ({ showDialog: jest.fn() }));
jest.mock('@/platform/settings', () => ({
  settings: { APP_ACCESS_TOKEN_ANONIMOUS: 'anonymous', BASE_URL: 'https://discovery.test' },
}));

const dialogMock = jest.mocked(showDialog);
const fetchMock = jest.fn<Promise<Response>, [string, RequestInit]>();
const openScene = jest.fn();
const navigator = (scene?: 'home'): Navigator => ({
  open: openScene,
  pop: jest.fn(),
  popTo: jest.fn(),
  refresh: jest.fn(),
  currentScene: () => scene,
  sceneBehindLightBox: () => scene,
});

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  global.fetch = fetchMock as typeof fetch;
  setNavigator(navigator('home'));
});

type Options = QueryOptions & {
  path?: string;
  token?: string | null;
  url?: string;
  wifi?: string;
  parse?: Parser<unknown>;
};

/** Sends a query. By default, a failure opens a dialog. */
function send(tag: RequestType, options: Options = {}) {
  const { path = 'rest/x', token, url = 'https://backend.test', wifi = '', ...queryOptions } = options;
  const store = makeStore({
    AppReducer: { ...AppReducer.initial, url },
    UserReducer: { ...UserReducer.initial, accessToken: 'mine' },
    WifiReducer: { ...WifiReducer.initial, url: wifi },
  });
  const query = endpoint(options.parse)(tag, 'GET', () => ({ path, token }));
  return store.dispatch(fetchQuery(query(), { showsError: true, ...queryOptions }));
}

const respondWith = (status: number, body: unknown = {}) =>
  fetchMock.mockImplementation(async () => new Response(JSON.stringify(body), { status }));

const dialogs = () => dialogMock.mock.calls.map(([, message]) => message);

test.each<[string, RequestType, Options, url: string, token: string | undefined]>([
  ["the customer's token", 'GET_CART', { token: 'mine' }, 'https://backend.test/rest/x', 'Bearer mine'],
  ['the anonymous token for a guest', 'GET_CART', { token: '' }, 'https://backend.test/rest/x', 'Bearer anonymous'],
  ['the anonymous token by default', 'GET_CART', {}, 'https://backend.test/rest/x', 'Bearer anonymous'],
  [
    'a single slash between the URL and the path',
    'GET_CART',
    { path: '/rest/x', url: 'https://backend.test/shop//' },
    'https://backend.test/shop/rest/x',
    'Bearer anonymous',
  ],
  [
    "the request for the backend's URL to the configured server",
    'GET_URL',
    { path: '' },
    'https://discovery.test',
    'Bearer anonymous',
  ],
  [
    "no token to a shop's Wi-Fi portal",
    'GET_WIFI_URL_CONFIRMATION',
    { path: '', wifi: 'http://portal.test/?a=1' },
    'http://portal.test/?a=1',
    undefined,
  ],
])('sends %s', async (_name, tag, options, url, token) => {
  respondWith(200);
  await send(tag, options);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  const [sentUrl, { headers, credentials }] = fetchMock.mock.lastCall ?? ['', {}];
  expect([sentUrl, new Headers(headers).get('Authorization') ?? undefined]).toEqual([url, token]);
  expect(credentials).toBe('omit');
});

const refusedMessage = strings('error.server400');
const failedMessage = strings('error.server500');

type Shelf = { name: string; products: { id: string; children?: object[] }[] };
const product = record<Shelf['products'][number]>({ id: text }, { children: listOf(record()) });
const shelf = record<Shelf>({ name: text, products: listOf(product) });

test.each<[status: number, body: unknown, result: object, message?: string]>([
  [200, '<html></html>', { is: 'serverError' }, failedMessage],
  [200, null, { is: 'serverError' }, failedMessage],
  [200, { products: [] }, { is: 'serverError' }, failedMessage],
  [200, { name: 'Milk', products: {} }, { is: 'serverError' }, failedMessage],
  [
    200,
    { name: 'Milk', more: 1, products: [null, {}, { id: 7, children: 'no' }, { id: 'a', children: [null, {}] }] },
    { is: 'done', data: { name: 'Milk', more: 1, products: [{ id: '7' }, { id: 'a', children: [{}] }] } },
  ],
  [200, { code: '-4', message: 'From another shop only' }, { is: 'refused', code: '-4' }, refusedMessage],
  [200, { code: -1, message: 'Closed' }, { is: 'refused', code: '-1' }, 'Closed'],
  [400, { code: '-1', message: 'Closed' }, { is: 'refused', code: '-1' }, 'Closed'],
  [402, { error: 'invalidUsername' }, { is: 'refused', code: 'invalidUsername' }, refusedMessage],
  [403, {}, { is: 'refused', code: '' }, refusedMessage],
  [403, { error: 'passwordAlreadyRequested' }, { is: 'refused' }, strings('rememberPassword.passwordAlreadyRequested')],
  [404, { code: '-9' }, { is: 'refused', status: 404, code: '-9' }, refusedMessage],
  [201, {}, { is: 'serverError' }, failedMessage],
  [500, { code: '-1', message: 'Stack trace' }, { is: 'serverError' }, failedMessage],
])('handles status %d with %j', async (...[status, body, result, message]) => {
  respondWith(status, body);
  expect(await send('GET_HOMES', { parse: shelf })).toMatchObject(result);
  expect(dialogs()).toEqual(message ? [message] : []);
});

test.each<[string, body: object, logged: string, is: string]>([
  [
    'has malformed parts',
    { name: 'Milk', products: [{ name: 'Ana' }, { id: '1', children: 'Ana' }, { id: '2', children: ['Ana', {}] }, {}] },
    'GET_HOMES: products.0.id, products.1.children, products.2.children.0, products.3.id',
    'done',
  ],
  [
    'has a list without a usable entry',
    { name: 'Milk', products: [{ code: 1 }] },
    'GET_HOMES: products.0.id',
    'serverError',
  ],
  ['has a list with only an empty entry', { name: 'Milk', products: [''] }, 'GET_HOMES: products.0', 'done'],
  ['lacks a field', { products: [] }, 'GET_HOMES: name', 'serverError'],
])(
  'a response that %s is logged with the names of the affected fields, but without values',
  async (_, body, logged, is) => {
    respondWith(200, body);
    expect(await send('GET_HOMES', { parse: shelf })).toMatchObject({ is });
    expect(jest.mocked(console.log).mock.calls).toEqual([[logged]]);
  },
);

test('ignores a message that is an object', () => {
  expect(successMessageOf({ code: 0, message: 'Saved' })).toBe('Saved');
  expect(successMessageOf({ code: 0, message: { text: 'Saved' } })).toBe('');
});

test('opens one dialog about an expired session, and its button logs out', async () => {
  respondWith(401);
  const token = 'mine';
  setNavigator(navigator());
  await send('GET_CART', { token });
  expect(dialogs()).toEqual([]);

  setNavigator(navigator('home'));
  await Promise.all([send('GET_CART', { token }), send('GET_HOMES', { token })]);
  expect(dialogs()).toEqual([strings('login.sessionExpireMessage')]);

  const press = () => dialogMock.mock.lastCall?.[2][0]?.onPress?.();
  press();
  expect(openScene).toHaveBeenCalledWith('user', expect.objectContaining({ logout: true }));
  await send('GET_CART', { token });
  expect(dialogMock).toHaveBeenCalledTimes(2);
  press();
});

test("a screen doesn't show the backend's message about an expired session, too", () => {
  const refused = { is: 'refused', code: '-1', message: 'No', body: {} } as const;
  showBackendMessage({ ...refused, status: 401 });
  expect(dialogs()).toEqual([]);
  showBackendMessage({ ...refused, status: 400 });
  expect(dialogs()).toEqual(['No']);
});

test("status 401 without a customer's token isn't an expired session", async () => {
  respondWith(401);
  await send('GET_CART');
  expect(dialogs()).toEqual([failedMessage]);
});

test.each<[string, respond: () => Promise<Response>]>([
  ['an offline phone', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['a response that was cut off', async () => new Response('{"card": "600123')],
])("%s is logged without the request's path and the response's text", async (_, respond) => {
  fetchMock.mockImplementation(respond);
  expect(await send('DEL_GIFT_CARD', { path: 'cart/giftcards/600123' })).toEqual({ is: 'networkError' });
  const logged = format(...jest.mocked(console.log).mock.calls.flat());
  expect(logged).toContain('DEL_GIFT_CARD');
  expect(logged).not.toContain('600123');
});

test('sends nothing while the URL of the Wi-Fi portal is unknown', async () => {
  expect(await send('GET_WIFI_URL_CONFIRMATION', { path: '' })).toEqual({ is: 'networkError' });
  expect(fetchMock).not.toHaveBeenCalled();
});

test('the timeout is ten seconds in the background, and a minute for requests of the customer', async () => {
  jest.useFakeTimers();
  fetchMock.mockImplementation(() => new Promise(() => {}));
  const timedOut: string[] = [];
  void send('GET_CART', { inBackground: true, showsError: false }).then(() => timedOut.push('background'));
  void send('GET_CART').then(() => timedOut.push('customer'));
  await jest.advanceTimersByTimeAsync(9_999);
  expect(timedOut).toEqual([]);
  await jest.advanceTimersByTimeAsync(50_000);
  expect(timedOut).toEqual(['background']);
  await jest.advanceTimersByTimeAsync(1);
  expect(timedOut).toEqual(['background', 'customer']);
  jest.useRealTimers();
});
