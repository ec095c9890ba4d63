/*
 * Checks how long a scan keeps the customer present, and how a shop code becomes the current shop.
 * The first two tests move a fake clock around the end of a visit; the last one uses real time and
 * a fake backend.
 */
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { apiGetShop } from '../shops/shop.actions';
import { clearDataBeacons } from './beacons.state';
import { set360StoreCode, userLocalized } from './presence.actions';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("the customer is present for the configured time, which a second scan doesn't extend", () => {
  // Month 11 is December: the ten minutes configured below end in the next year, which checks the
  // date as well as the time.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 55) });
  const { store } = createTestApp({});
  const isPresent = () => store.getState().BeaconsReducer.userIsLocalized;
  store.dispatch(setAppState({ prop: 'beaconsData', value: { localized_time: '600000' } }));
  store.dispatch(userLocalized());
  jest.advanceTimersByTime(300_000);
  store.dispatch(userLocalized());
  expect(store.getState().BeaconsReducer).toMatchObject({
    userIsLocalized: true,
    dateEndUserLocalizated: '01/01/2027 00:05:00',
  });
  // 300,000 + 299,999 ms is one millisecond short of the 600,000 counted from the first scan.
  jest.advanceTimersByTime(299_999);
  expect(isPresent()).toBe(true);
  jest.advanceTimersByTime(1);
  expect(isPresent()).toBe(false);
});

test("the timer of an earlier visit doesn't end a new one", () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 12, 0) });
  const { store } = createTestApp({});
  const isPresent = () => store.getState().BeaconsReducer.userIsLocalized;
  store.dispatch(setAppState({ prop: 'beaconsData', value: { localized_time: '600000' } }));
  store.dispatch(userLocalized());
  jest.advanceTimersByTime(300_000);
  store.dispatch(clearDataBeacons());
  store.dispatch(userLocalized());
  // The first visit's timer was due at 12:10. The new visit began at 12:05, so this moves to just
  // before 12:15, past the old timer.
  jest.advanceTimersByTime(599_999);
  expect(isPresent()).toBe(true);

  // Simulates that the phone slept, or that the app was closed.
  jest.setSystemTime(new Date(2027, 0, 1, 12, 0));
  // The clock jumped without running timers, so the old visit is still marked as present.
  // `userLocalized` must end it first, or it would return early and keep the old end time.
  store.dispatch(userLocalized());
  expect(store.getState().BeaconsReducer.dateEndUserLocalizated).toBe('01/01/2027 12:10:00');
});

test('sets the current shop once the shops are loaded, and saves it in the account only once', async () => {
  const { store, sent } = createTestApp({
    'GET shops': [200, { shops: [{ id: '1', name: 'Harbour', offline_store_code: '054' }] }],
    'PUT customer/extrainfo': [200, { code: '0' }],
  });
  // No shops are loaded yet, so only the code can be kept; loading them then finds the shop.
  store.dispatch(set360StoreCode('054'));
  await store.dispatch(apiGetShop());
  expect(store.getState().ShopHomeReducer.shop?.name).toBe('Harbour');

  sent.length = 0;
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(set360StoreCode('055'));
  // Returns early, because the code is already the current one.
  store.dispatch(set360StoreCode('055'));
  await flushPromises();
  // No loaded shop has the code 055, so the previous shop must not remain.
  expect(store.getState().ShopHomeReducer.shop).toBeNull();
  expect(sent).toMatchObject([{ body: { customerInfo: { w540_store_code: '055' } } }]);
});
