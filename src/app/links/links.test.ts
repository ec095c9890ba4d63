/*
 * Opens deep links in a test app and checks which requests, scenes, dialogs and store values
 * follow. Most tests call `getUniversalLink` directly, as the light box does once it has closed.
 * One test begins at `listenToDeepLinks` instead, to cover the waiting before that. The login
 * guard is set up where guests have to be sent to the login.
 */
import { Alert, Linking } from 'react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getCustomerInfoSuccess } from '@/account/accessData/accessData.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { settings } from '@/platform/settings';
import { strings } from '@/ui/texts';
import { getUniversalLink } from './getUniversalLink';
import { listenToDeepLinks } from './deepLinks';

/**
 * `w540_enabled` decides whether a link opens the shop at all, and `vemoturno_enabled` merely
 * which scene. The third shop shows that turns alone are not enough.
 */
const shops = [
  { id: '1', name: 'With turns', offline_store_code: '054', w540_enabled: true, vemoturno_enabled: true },
  { id: '2', name: 'Without turns', offline_store_code: '055', w540_enabled: true },
  { id: '3', name: 'Without services', offline_store_code: '056', vemoturno_enabled: true },
];

function start(token: string) {
  const app = createTestApp({}, 'home');
  setUpLoginGuard(app.store);
  app.store.dispatch(setUserAccessToken(token));
  app.store.dispatch(getShopSuccess(shops));
  return app;
}

const HOST = `https://${settings.LINK_HOST}`;
const SHOP = 'PUT customer/extrainfo';

afterEach(() => jest.restoreAllMocks());

// The code is compared as text, so 54 doesn't find shop 054. Without the "/" after `vemoturn`,
// `getLinkKey` returns `undefined`. For surveys, type 1 means a receipt and any other type an
// order. A survey link without an id still sends guests to `register`, because the login is
// checked before the id. The empty path fails already in `isCompanyUrl`, which needs a "/" after
// the host.
test.each([
  ['/vemoturn/?offline_store_code=054', [SHOP], ['vemoTurn'], ['authScene']],
  ['/vemoturn/?offline_store_code=055', [SHOP], ['tabShop'], ['authScene']],
  ['/vemoturn/?offline_store_code=056', [], [], []],
  ['/vemoturn/?offline_store_code=54', [], [], []],
  ['/vemoturn?offline_store_code=054', [], [], []],
  ['/velmarket_shippingpolls/?id=7&type=1', [], ['digitalTicketGroup'], ['register']],
  ['/velmarket_shippingpolls/?id=7&type=2', [], ['ordersGroup'], ['register']],
  ['/velmarket_shippingpolls/?type=1', [], [], ['register']],
  ['/offers/?id=7&type=1', [], [], []],
  ['', [], [], []],
])('the link %s sends %j and opens %j, but for guests it opens %j', async (path, sent, customer, guest) => {
  const app = start('token');
  await app.store.dispatch(getUniversalLink(HOST + path));
  await flushPromises();
  // Compares just the first request, since the opened shop may cause more. Where `sent` is empty,
  // this still proves that there was no request at all.
  expect(app.names().slice(0, 1)).toEqual(sent);
  expect(app.opened.map(([key]) => key)).toEqual(customer);

  const other = start('');
  await other.store.dispatch(getUniversalLink(HOST + path));
  expect(other.sent).toEqual([]);
  expect(other.opened.map(([key]) => key)).toEqual(guest);
});

test.each([
  ['id=7&type=1', { DigitalTicketReducer: { idDigitalTicket: '7' } }],
  ['id=6&type=2&id=a%2Fb#x', { OrdersReducer: { incrementId: 'a%2Fb' } }],
])('a survey link with %s selects its purchase', async (query, selected) => {
  const app = start('token');
  await app.store.dispatch(getUniversalLink(`${HOST}/velmarket_shippingpolls/?${query}`));
  expect(app.store.getState()).toMatchObject(selected);
});

test('a link waits for the home, and a shop link also for the list of shops', async () => {
  jest.useFakeTimers();
  const url = `${HOST}/vemoturn/?offline_store_code=054`;
  jest.mocked(Linking.getInitialURL).mockResolvedValueOnce(url);
  const { store, opened } = createTestApp({});
  setUpLoginGuard(store);
  store.dispatch(listenToDeepLinks());
  await jest.advanceTimersByTimeAsync(5000);
  expect(opened).toEqual([]);
  store.dispatch(setAppState({ prop: 'appIsReady', value: true }));
  await jest.advanceTimersByTimeAsync(500);
  expect(opened).toEqual([['lightBoxUniversalLinks', expect.objectContaining({ url })]]);

  // The light box isn't rendered here, so the test handles the link in its place. The promise must
  // not be awaited: it settles only after the fake clock has moved on. If the wait for the shops
  // ended within these 5000 ms, no shop would be found and nothing would open later.
  void store.dispatch(getUniversalLink(url));
  await jest.advanceTimersByTimeAsync(5000);
  expect(opened).toHaveLength(1);
  store.dispatch(getShopSuccess(shops));
  await jest.advanceTimersByTimeAsync(500);
  // Restores the real clock before the last expectations, so that a failure in them doesn't leave
  // the fake one to later tests.
  jest.useRealTimers();
  expect(opened.slice(1)).toEqual([['authScene', expect.objectContaining({ openVemoTurn: true })]]);
  expect(store.getState().ShopHomeReducer.shop?.name).toBe('With turns');
});

// The message needs the email from the profile, so it can appear only after a successful login. A
// refusal stays silent, even though the backend sends a text.
test.each([
  ['accepts it', [200, { code: '0', token: 'new' }], 'new', [strings('login.openedByLink', { account: 'ana@x.es' })]],
  ['accepts it, but sends no token', [200, { code: '0' }], '', []],
  ['refuses it', [400, { code: '-1', message: 'Too late' }], '', []],
] as const)('a login link opens the home at once; the backend %s', async (_, response, token, messages) => {
  const profile = [200, { id: 12, email: 'ana@x.es' }] as const;
  const app = createTestApp({ 'POST customer/login/token': response, 'GET customer/info': profile });
  await app.store.dispatch(getUniversalLink(`${HOST}/vmlogin/?hash=a%3D&user=12`));
  // Checked before `flushPromises`, because the home must not wait for the outcome of the login.
  expect(app.opened.map(([key]) => key)).toEqual(['drawer']);
  await flushPromises();
  expect(app.sent[0]?.body).toMatchObject({ customerLoginTokenRequest: { hash: 'a%3D', user: '12' } });
  expect(app.store.getState().UserReducer.accessToken).toBe(token);
  expect(app.dialogs()).toEqual(messages);
});

test('a login link does not reopen the home, and works with http://, too', async () => {
  const app = createTestApp({ 'POST customer/login/token': [200, { code: '0', token: 'new' }] }, 'home');
  await app.store.dispatch(getUniversalLink(`http://${settings.LINK_HOST}/vmlogin/?hash=a&user=12`));
  await flushPromises();
  expect([app.opened, app.store.getState().UserReducer.accessToken]).toEqual([[], 'new']);
});

// The first three sites begin with the right host but continue with something other than "/". A
// comparison without that "/" would accept them.
test.each([
  `http://${settings.LINK_HOST}.test`,
  `https://${settings.LINK_HOST}.test`,
  `https://${settings.LINK_HOST}@velmarket.test`,
  'velmarket://link',
])('a link to %s opens nothing', async (site) => {
  const app = createTestApp({});
  await app.store.dispatch(getUniversalLink(`${site}/vmlogin/?hash=a&user=12`));
  expect([app.opened, app.sent]).toEqual([[], []]);
});

/**
 * Positions in the list of buttons, which is the third argument of `Alert.alert`. In the table,
 * `undefined` stands for a link that must take effect without a question.
 */
const [CANCEL, ACCEPT] = [0, 1];
test.each([
  ['of another customer, refused', '12', CANCEL, 'old'],
  ['of another customer, accepted', '12', ACCEPT, 'new'],
  ['that names nobody', '', CANCEL, 'old'],
  ['of their own', '7', undefined, 'new'],
])('a customer who opens a login link %s continues in the right account', async (_, user, button, token) => {
  const app = createTestApp({ 'POST customer/login/token': [200, { code: '0', token: 'new' }] });
  app.store.dispatch(setUserAccessToken('old'));
  // The profile holds the number 7 and the link the text "7". They have to count as the same
  // customer, or the last case would open a dialog.
  app.store.dispatch(getCustomerInfoSuccess({ id: 7 }));
  await app.store.dispatch(getUniversalLink(`${HOST}/vmlogin/?hash=a&user=${user}`));
  const dialogs = jest.mocked(Alert.alert).mock.calls;
  expect(dialogs).toHaveLength(button === undefined ? 0 : 1);
  if (button !== undefined) {
    // Until a button is pressed, the link may neither send its hash nor leave the current scene.
    expect([app.sent, app.opened]).toEqual([[], []]);
    dialogs[0]?.[2]?.[button]?.onPress?.();
  }
  await flushPromises();
  expect(app.store.getState().UserReducer.accessToken).toBe(token);
});
