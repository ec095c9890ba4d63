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
import { successMessageOf } from './statusBody';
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

type Options = QueryOptions & {
  path?: string;
  token?: string | null;
  url?: string;
  wifi?: string;
  read?: Parser<unknown>;
};

/** Asks something with a new store, where the customer wants to hear of it. */
function send(tag: RequestType, options: Options = {}) {
  const { path = 'rest/x', token, url = 'https://backend.test', wifi = '', ...asking } = options;
  const store = makeStore({
    AppReducer: { ...AppReducer.initial, url },
    UserReducer: { ...UserReducer.initial, accessToken: 'mine' },
    WifiReducer: { ...WifiReducer.initial, url: wifi },
  });
  const question = endpoint(options.read)(tag, 'GET', () => ({ path, token }));
  return store.dispatch(fetchQuery(question(), { showsError: true, ...asking }));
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

const refused = strings('error.server400');
const failed = strings('error.server500');

type Shelf = { name: string; products: { id: string; children?: object[] }[] };
const product = record<Shelf['products'][number]>({ id: text }, { children: listOf(record()) });
const shelf = record<Shelf>({ name: text, products: listOf(product) });

test.each<[status: number, body: unknown, result: object, words?: string]>([
  [200, '<html></html>', { is: 'serverError' }, failed],
  [200, null, { is: 'serverError' }, failed],
  [200, { products: [] }, { is: 'serverError' }, failed],
  [200, { name: 'Milk', products: {} }, { is: 'serverError' }, failed],
  [
    200,
    { name: 'Milk', more: 1, products: [null, {}, { id: 7, children: 'no' }, { id: 'a', children: [null, {}] }] },
    { is: 'done', data: { name: 'Milk', more: 1, products: [{ id: '7' }, { id: 'a', children: [{}] }] } },
  ],
  // A refusal needs nothing of what an answer holds.
  [200, { code: '-4', message: 'From another shop only' }, { is: 'refused', code: '-4' }, refused],
  [200, { code: -1, message: 'Closed' }, { is: 'refused', code: '-1' }, 'Closed'],
  [400, { code: '-1', message: 'Closed' }, { is: 'refused', code: '-1' }, 'Closed'],
  [402, { error: 'invalidUsername' }, { is: 'refused', code: 'invalidUsername' }, refused],
  [403, {}, { is: 'refused', code: '' }, refused],
  [403, { error: 'passwordAlreadyRequested' }, { is: 'refused' }, strings('rememberPassword.passwordAlreadyRequested')],
  [404, { code: '-9' }, { is: 'refused', status: 404, code: '-9' }, refused],
  [201, {}, { is: 'serverError' }, failed],
  [500, { code: '-1', message: 'Stack trace' }, { is: 'serverError' }, failed],
])('status %d with %j', async (...[status, body, result, words]) => {
  answer(status, body);
  expect(await send('GET_HOMES', { read: shelf })).toMatchObject(result);
  expect(told()).toEqual(words ? [words] : []);
});

test.each<[string, body: object, logged: string, is: string]>([
  [
    'drops malformed parts',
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
  ['lacks a field', { products: [] }, 'GET_HOMES: name', 'serverError'],
])('a response that %s is logged with its fields, but without values', async (_, body, logged, is) => {
  answer(200, body);
  expect(await send('GET_HOMES', { read: shelf })).toMatchObject({ is });
  expect(jest.mocked(console.log).mock.calls).toEqual([[logged]]);
});

test('a dialog says only what is a text: anything else ends the app on a phone', () => {
  expect(successMessageOf({ code: 0, message: 'Saved' })).toBe('Saved');
  expect(successMessageOf({ code: 0, message: { text: 'Saved' } })).toBe('');
});

test('an expired session is told once at a time, and its button logs out', async () => {
  answer(401);
  const token = 'mine';
  setNavigator(navigator());
  await send('GET_CART', { token });
  expect(told()).toEqual([]);

  setNavigator(navigator('home'));
  await Promise.all([send('GET_CART', { token }), send('GET_HOMES', { token })]);
  expect(told()).toEqual([strings('login.sessionExpireMessage')]);

  const press = () => dialog.mock.lastCall?.[2][0]?.onPress?.();
  press();
  expect(openScene).toHaveBeenCalledWith('user', expect.objectContaining({ logout: true }));
  await send('GET_CART', { token });
  expect(dialog).toHaveBeenCalledTimes(2);
  press();
});

test("what goes out without a customer's token tells nothing of the session", async () => {
  answer(401);
  await send('GET_CART');
  expect(told()).toEqual([failed]);
});

test('nothing is sent while the address is unknown', async () => {
  expect(await send('GET_WIFI_URL_CONFIRMATION', { path: '' })).toEqual({ is: 'networkError' });
  expect(fetchMock).not.toHaveBeenCalled();
});

test('what the app does by itself waits for ten seconds, what the customer asks for a minute', async () => {
  jest.useFakeTimers();
  fetchMock.mockImplementation(() => new Promise(() => {}));
  const ended: string[] = [];
  void send('GET_CART', { inBackground: true, showsError: false }).then(() => ended.push('by itself'));
  void send('GET_CART').then(() => ended.push('asked for'));
  await jest.advanceTimersByTimeAsync(9_999);
  expect(ended).toEqual([]);
  await jest.advanceTimersByTimeAsync(50_000);
  expect(ended).toEqual(['by itself']);
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toEqual(['by itself', 'asked for']);
  jest.useRealTimers();
});
