/*
 * Tests when the delivery banner polls, appears and disappears, using a test store and a fake
 * backend. Some tests wait for real promises through `open`, others drive the polling with fake
 * timers. They read the outcome from the rendered text, the recorded requests or the store.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { loadScreens } from '@/app/router/lazyScreen';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWithStore } from '@/app/store/renderWithStore';
import { TrackingDeliveryBanner } from './TrackingDeliveryBanner';
import { apiGetShippingTracking } from './trackingDelivery.actions';
import { setShowView } from './trackingDelivery.state';

// The bar is a lazy component whose fallback is empty, so queries could find nothing while it is
// still loading.
beforeAll(loadScreens);
// Fake timers that stayed active would also affect the following tests, which expect real ones.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const DELIVERIES = 'GET customer/shippingtracking/delivering';

/**
 * Renders the banner before any login. `logIn` flushes the promises after setting the token, so
 * the response is in the store when it returns; an empty token logs out.
 */
async function open(scene: SceneKey) {
  const app = createTestApp({ [DELIVERIES]: [200, { delivering: [{ topbar_title: 'On its way' }] }] }, scene);
  renderWithStore(app.store, <TrackingDeliveryBanner>{null}</TrackingDeliveryBanner>);
  await act(flushPromises);
  const logIn = async (token: string) => {
    act(() => void app.store.dispatch(setUserAccessToken(token)));
    await act(flushPromises);
  };
  return { ...app, logIn };
}

test('shows a delivery after the login; after the customer has closed the bar, the home shows it again', async () => {
  const { store, names, logIn } = await open('home');
  // Without a token, the banner sends no request, even though its polling is set to start
  // immediately.
  expect(names()).toEqual([]);
  await logIn('ana');
  screen.getByText('On its way');

  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await act(flushPromises);
  expect(screen.queryByText('On its way')).toBeNull();
  act(() => void store.dispatch(setShowView()));
  screen.getByText('On its way');

  // The logout sends no request, so the two recorded ones belong to the two logins. Closing the
  // bar and showing it again needed no request either.
  await logIn('');
  await logIn('carmen');
  expect(names()).toEqual([DELIVERIES, DELIVERIES]);
});

/**
 * Builds one delivery per status, or an empty list without arguments. The id stays 7, so just the
 * status changes between responses, and the title repeats the status to make it visible in the
 * bar.
 */
const delivering = (...shipping_status: string[]): FakeResponse => [
  200,
  { delivering: shipping_status.map((status) => ({ id: 7, shipping_status: status, topbar_title: status })) },
];

test('shows the bar again when the status changes, and hides it after the delivery', async () => {
  jest.useFakeTimers();
  const responses: Record<string, FakeResponse> = { [DELIVERIES]: delivering() };
  const { store } = createTestApp(responses, 'home');
  store.dispatch(setUserAccessToken('ana'));
  renderWithStore(store, <TrackingDeliveryBanner>{null}</TrackingDeliveryBanner>);
  // Replaces the response first, then advances by one polling interval of 60,000 ms, so the next
  // poll receives it. Returns the text of the bar, or `undefined` if nothing is shown.
  const shownAfterAMinuteOf = async (response: FakeResponse) => {
    responses[DELIVERIES] = response;
    await act(() => jest.advanceTimersByTimeAsync(60_000));
    return screen.queryByText(/./)?.props.children;
  };
  expect(await shownAfterAMinuteOf(delivering())).toBeUndefined();
  expect(await shownAfterAMinuteOf(delivering('preparing'))).toBe('preparing');
  // Closing the bar must outlast a poll with the same status. Only the change from "preparing" to
  // "delivering" brings it back.
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(await shownAfterAMinuteOf(delivering('preparing'))).toBeUndefined();
  expect(await shownAfterAMinuteOf(delivering('delivering'))).toBe('delivering');
  expect(await shownAfterAMinuteOf(delivering())).toBeUndefined();
});

test('polling doesn’t extend the timeout of a screen that already waits for the deliveries', async () => {
  jest.useFakeTimers();
  const { store } = createTestApp({ [DELIVERIES]: delivering() }, 'home');
  store.dispatch(setUserAccessToken('ana'));
  renderWithStore(store, <TrackingDeliveryBanner>{null}</TrackingDeliveryBanner>);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // These requests never settle, so nothing but a timeout can end the wait.
  jest.mocked(fetch).mockImplementation(() => new Promise(() => {}));
  const onEnd = jest.fn();
  void store.dispatch(apiGetShippingTracking()).then(onEnd);
  // The wait starts at 1 s and is observed until 62 s, so the poll at about 60 s falls within it.
  // If that poll extended the timeout, `onEnd` wouldn't have been called yet.
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test.each<[string, SceneKey]>([
  ['the start-up checks', 'app'],
  ["its own delivery's map", 'mapsTrackingDelivery'],
])('is hidden above %s', async (_, scene) => {
  const { store, logIn } = await open(scene);
  await logIn('ana');
  // Shows that the bar is hidden because of the scene, not because the customer has closed it.
  expect(store.getState().TrackingDeliveryReducer.showView).toBe(true);
  expect(screen.queryByText('On its way')).toBeNull();
});
