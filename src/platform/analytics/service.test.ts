/*
 * Checks which events reach the network, by running the service against a fake `fetch`, a fake
 * clock and emptied storage. `respond` collects the events of successful requests in `received`,
 * which the tests compare. A test can call `start` again to simulate a restart, because the
 * storage is cleared between tests but not by `start`. Loading, sending and retrying depend on
 * timers, so nothing of this happens until a test advances the clock.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { wait } from '../wait';
import { LOAD_DELAY, createAnalytics } from './service';

const consent = { analytics_storage: true, ad_storage: false, ad_user_data: true, ad_personalization: false };
/**
 * Differs in one consent: `setConsent` looks only at `analytics_storage` when it decides whether
 * to stop and delete.
 */
const refusal = { ...consent, analytics_storage: false };

type Event = { event: string; distinct_id: string; properties: Record<string, unknown> };

let isOffline: boolean;
let received: Event[];
const names = () => received.map(({ event }) => event);

/**
 * Throws before it records anything while offline, so `received` holds just the events that have
 * arrived.
 */
async function respond(_: unknown, { body }: RequestInit = {}) {
  if (isOffline) throw new TypeError('Network request failed');
  if (body) received.push(...(JSON.parse(String(body)) as { batch: Event[] }).batch);
  return new Response('{}');
}

/** Simulates a start of the app: only stored data remains. */
function start(consents = consent) {
  // Stops the previous service's timers. Otherwise, its client could still send events after the
  // simulated restart.
  jest.clearAllTimers();
  const service = createAnalytics({ ANALYTICS_KEY: 'key', ANALYTICS_HOST: 'https://analytics.example' });
  void service.setCollection(false);
  void service.setConsent(consents);
  // Must come after `setConsent`, which can turn collection off but never on.
  void service.setCollection(consents.analytics_storage);
  return service;
}

// Phones don't have this class.
Reflect.deleteProperty(global, 'CompressionStream');

/** Delays the next read from storage. */
const slowDownStorage = () =>
  jest.mocked(AsyncStorage.multiGet).mockImplementationOnce(async (names) => {
    await wait(100);
    // The one-time replacement is used up by now, so this call does the normal read.
    return AsyncStorage.multiGet(names);
  });

const minute = () => jest.advanceTimersByTimeAsync(60_000);

beforeEach(async () => {
  jest.useFakeTimers();
  isOffline = false;
  received = [];
  jest.spyOn(global, 'fetch').mockImplementation(respond);
  jest.spyOn(console, 'error').mockReturnValue();
  await AsyncStorage.clear();
});

afterEach(() => jest.restoreAllMocks());

test('events are sent after the start, and contain the state of all four consents', async () => {
  const service = start();
  service.logScreen('cart');
  service.logEvent('purchase', { order_id: 7, order_total: undefined });
  // Less than the `LOAD_DELAY` of 3000 ms: both events still wait in the service, and the client
  // doesn't exist yet.
  await jest.advanceTimersByTimeAsync(2000);
  expect(fetch).not.toHaveBeenCalled();
  await minute();
  const consents = {
    analytics_storage: 'granted',
    ad_storage: 'denied',
    ad_user_data: 'granted',
    ad_personalization: 'denied',
  };
  // Also checks the order and that there are no other events. The undefined `order_total` arrives
  // as null, since JSON would omit an undefined property.
  expect(received).toMatchObject([
    { event: '$screen', properties: { ...consents, screen_name: 'cart', screen_class: 'cart' } },
    { event: 'purchase', properties: { ...consents, order_id: 7, order_total: null } },
  ]);
});

test('without consent, nothing is sent or stored', async () => {
  const service = start(refusal);
  service.logEvent('login', {});
  service.setIdentity('ana@example.com');
  await minute();
  expect(fetch).not.toHaveBeenCalled();
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

// The cases reach different code. In the same run, the existing client deletes its events. After 0
// ms, there is no client yet, so the service removes the stored entry itself. After 3000 ms, the
// new client is still busy with a read that takes another 100 ms.
test.each([
  ['in the same run', undefined],
  ['right after the next start', 0],
  ['while the next start loads the stored events', LOAD_DELAY],
])('events that wait when the consent is withdrawn are never sent: %s', async (_, restartedFor) => {
  isOffline = true;
  let service = start();
  service.logEvent('login', {});
  // The first attempt fails within this time. The client retries 3 s later.
  await jest.advanceTimersByTimeAsync(14_000);
  expect(fetch).toHaveBeenCalledWith(expect.stringContaining('/batch/'), expect.anything());
  if (restartedFor !== undefined) {
    service = start();
    slowDownStorage();
  }
  // After a restart, this first event is what starts the loading of the client.
  service.logEvent('add_to_cart', {});
  await jest.advanceTimersByTimeAsync(restartedFor ?? 0);
  // From here on, requests succeed, so an event that wasn't deleted would show up in `received`.
  isOffline = false;
  void service.setConsent(refusal);
  service.logEvent('view_item_list', {});
  await minute();
  expect(names()).toEqual([]);

  void service.setConsent(consent);
  void service.setCollection(true);
  service.logEvent('purchase', {});
  await minute();
  expect(names()).toEqual(['purchase']);
});

test('events that wait survive a restart', async () => {
  isOffline = true;
  start().logEvent('login', {});
  await minute();
  isOffline = false;
  // Without an event of its own, the second service wouldn't load the client, and the stored login
  // would stay unsent.
  start().logEvent('purchase', {});
  await minute();
  expect(names()).toEqual(['login', 'purchase']);
});

test('a logout sends the waiting events and ends the identity', async () => {
  const service = start();
  service.setIdentity('ana@example.com');
  service.setUserProperty('cart_subtotal', '12');
  await minute();
  service.logEvent('purchase', {});
  service.endIdentity();
  service.logEvent('view_item_list', {});
  await jest.advanceTimersByTimeAsync(100);
  // Skips the event that `setIdentity` has caused. `setUserProperty` sends nothing itself.
  const [, purchase, list] = received;
  expect(purchase).toMatchObject({ distinct_id: 'ana@example.com', properties: { cart_subtotal: '12' } });
  expect(list?.event).toBe('view_item_list');
  expect(JSON.stringify(list)).not.toMatch(/ana@example|cart_subtotal/);
});
