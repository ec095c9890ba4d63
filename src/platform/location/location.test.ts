/*
 * Tests `getPosition` for phones against a mocked `expo-location`, with fake timers in place of
 * real waiting. The tests cover a permission request that never resolves, a slow answer to
 * Android's question and a refused one. Results are recorded in a mock function, because awaiting
 * a promise that stays pending would block the test.
 */
import * as Location from 'expo-location';
import { AppState } from 'react-native';
import { getPosition } from './index';

// The permission request never resolves here, so only a change of the app's state can continue it.
// The last known position is null, which forces a new search.
jest.mock('expo-location', () => ({
  Accuracy: { High: 4 },
  enableNetworkProviderAsync: jest.fn(async () => undefined),
  getCurrentPositionAsync: jest.fn(async () => ({ coords: { latitude: 28, longitude: -15 } })),
  getForegroundPermissionsAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(async () => null),
  requestForegroundPermissionsAsync: jest.fn(() => new Promise(() => undefined)),
}));

/**
 * The answer holds until the next call, so a test can change it between the two permission checks
 * of `getPosition`.
 */
const allow = (granted: boolean) =>
  jest
    .mocked(Location.getForegroundPermissionsAsync)
    .mockResolvedValue({ granted } as Location.LocationPermissionResponse);

/** Records the result or the error of a promise, which may also stay pending. */
const recordResult = (position: Promise<object>) => {
  const result = jest.fn();
  position.then(result, (error: Error) => result(error.message));
  return result;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// Both rows resume in the same way. The second check of the permission decides between a position
// and an error.
test.each([
  ['allows it', true, { latitude: 28, longitude: -15 }],
  ['locks the phone instead', false, 'No permission to find the position'],
])('continues without a response from the phone if the customer %s', async (_, isAgreed, expected) => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  allow(false);
  const result = recordResult(getPosition());
  // Even a minute without an answer settles nothing, as the timeout covers only the search for the
  // position.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(result).not.toHaveBeenCalled();
  allow(isAgreed);
  // Calls the listener that `getPosition` has registered, as if the customer had returned to the
  // app.
  listen.mock.lastCall?.[1]('active');
  // Covers the 500 ms that the code waits after the app becomes active.
  await jest.advanceTimersByTimeAsync(1000);
  expect(result.mock.calls).toEqual([[expected]]);
});

test("finds the position even if the customer reads Android's question for a long time", async () => {
  allow(true);
  // The answer takes 20 seconds, longer than the position's timeout of 10. The test would fail if
  // that timeout started before the answer.
  jest
    .mocked(Location.enableNetworkProviderAsync)
    .mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 20_000)));
  const result = recordResult(getPosition());
  await jest.advanceTimersByTimeAsync(21_000);
  expect(result.mock.calls).toEqual([[{ latitude: 28, longitude: -15 }]]);
});

test('uses GPS alone if the customer refuses to turn on the location by networks', async () => {
  allow(true);
  jest.mocked(Location.enableNetworkProviderAsync).mockRejectedValueOnce(new Error('Refused'));
  const withGps = { accuracy: Location.Accuracy.High, mayShowUserSettingsDialog: false };
  await expect(getPosition()).resolves.toEqual({ latitude: 28, longitude: -15 });
  expect(Location.getCurrentPositionAsync).toHaveBeenLastCalledWith(withGps);
});
