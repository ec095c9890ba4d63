/*
 * Runs the Wi-Fi actions against a test store, with a fake backend and a fake `wifi` module. Each
 * test sets what the phone reports, dispatches an action, and checks its result, the networks
 * tried, the requests sent or the dialogs shown. The login to the portal isn't awaited by the
 * actions, so tests that look at its effects call `flushPromises` first.
 */
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { wifi } from '@/platform/wifi';
import { setCurrentShop } from '../shops/shopHome.state';
import { checkWifiAndLogIn, joinWifi } from './wifi.actions';

// Jest moves this call above the imports, so `wifi.actions` gets the same fakes as the tests.
jest.mock('@/platform/wifi', () => ({
  wifi: { getWifiSSID: jest.fn(), getWifiList: jest.fn(), wifiConnect: jest.fn() },
}));

const phone = jest.mocked(wifi);
/**
 * These have to equal the objects that `getShopNetworks` builds, as the first test compares them
 * with the arguments of `wifiConnect`.
 */
const [guests, shop] = [
  { ssid: 'Guests', password: '' },
  { ssid: 'Shop', password: 'secret' },
];

/**
 * Puts the guest network into the app's configuration and the other one into the current shop, the
 * two places that `getShopNetworks` reads.
 */
function enterShop(responses: Parameters<typeof createTestApp>[0] = {}) {
  const app = createTestApp(responses);
  app.store.dispatch(setAppState({ prop: 'defaultWifi', value: { new_ssid: guests.ssid } }));
  app.store.dispatch(setCurrentShop({ id: '1', name: 'Harbour', wifi: shop }));
  return app;
}

beforeEach(() => jest.resetAllMocks());
afterEach(() => jest.restoreAllMocks());

// Each row has the networks in range, those that can be joined, the expected attempts and the
// result. With a list, only the first match is tried: a customer who declines "Guests" isn't asked
// about "Shop". Without a list, both are tried in turn.
test.each([
  ['both in range', ['Café', 'Shop', 'Guests'], ['Guests'], [guests], true],
  ['the shop’s alone in range', ['Shop'], ['Shop'], [shop], true],
  ['none in range', ['Café'], [], [], false],
  ['an iPhone where the guests’ network is missing', undefined, ['Shop'], [guests, shop], true],
  ['a customer who declines', ['Shop', 'Guests'], [], [guests], false],
])('joins the preferred network of those that are available: %s', async (_, inRange, joinable, tried, isJoined) => {
  phone.getWifiList.mockResolvedValue(inRange);
  phone.wifiConnect.mockImplementation(async ({ ssid }) => joinable.includes(ssid));
  expect(await enterShop().store.dispatch(joinWifi())).toBe(isJoined);
  expect(phone.wifiConnect.mock.calls.flat()).toEqual(tried);
});

test.each([
  ['Guests', 'guests', ['GET wifi/url', 'GET /login']],
  ['Shop', 'shop', []],
  ['Café', 'none', []],
  ['', 'none', []],
])('detects whether the network "%s" belongs to the shop', async (ssid, network, requests) => {
  phone.getWifiSSID.mockResolvedValue(ssid);
  const { store, names } = enterShop({ 'GET wifi/url': [200, { url: 'http://portal.test/login' }] });
  expect(await store.dispatch(checkWifiAndLogIn())).toBe(network);
  await flushPromises();
  expect(names()).toEqual(requests);
});

test('shows an error about the login portal, unless the check is silent', async () => {
  phone.getWifiSSID.mockResolvedValue('Guests');
  const { store, dialogs } = enterShop({ 'GET wifi/url': [400, { code: '-1', message: 'Closed' }] });
  await store.dispatch(checkWifiAndLogIn({ isSilent: true }));
  // The first login has to end here, because `apiGetWifiUrl` ignores calls while one is pending.
  await flushPromises();
  expect(dialogs()).toEqual([]);
  await store.dispatch(checkWifiAndLogIn());
  await flushPromises();
  expect(dialogs()).toEqual(['Closed']);
});

test('starts no login to the portal while one is pending, but logs in right after joining', async () => {
  phone.getWifiSSID.mockResolvedValue('Guests');
  const { store, hold, names } = enterShop({ 'GET wifi/url': [200, { url: 'http://portal.test/login' }] });
  // Holds back the response, so the first login is still pending when the second check runs.
  const respond = hold('GET wifi/url');
  await store.dispatch(checkWifiAndLogIn());
  await store.dispatch(checkWifiAndLogIn());
  respond();
  await flushPromises();
  expect(names()).toEqual(['GET wifi/url', 'GET /login']);

  phone.getWifiList.mockResolvedValue(undefined);
  phone.wifiConnect.mockResolvedValue(true);
  await store.dispatch(joinWifi());
  await flushPromises();
  // Two requests from the login above, and two more from the one that `joinWifi` starts.
  expect(names()).toHaveLength(4);
});
