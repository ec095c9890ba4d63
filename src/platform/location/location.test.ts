import * as Location from 'expo-location';
import { AppState } from 'react-native';
import { readPosition } from './index';

jest.mock('expo-location', () => ({
  enableNetworkProviderAsync: jest.fn(async () => undefined),
  getCurrentPositionAsync: jest.fn(async () => ({ coords: { latitude: 28, longitude: -15 } })),
  getForegroundPermissionsAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(async () => null),
  requestForegroundPermissionsAsync: jest.fn(() => new Promise(() => undefined)),
}));

const allow = (granted: boolean) =>
  jest
    .mocked(Location.getForegroundPermissionsAsync)
    .mockResolvedValue({ granted } as Location.LocationPermissionResponse);

/** What becomes of it, even when that is nothing. */
const follow = (reading: Promise<object>) => {
  const told = jest.fn();
  reading.then(told, (error: Error) => told(error.message));
  return told;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['agrees', true, { latitude: 28, longitude: -15 }],
  ['has locked the phone instead', false, 'The position may not be read'],
])('the phone forgets to tell that its customer %s', async (_, isAgreed, expected) => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  allow(false);
  const told = follow(readPosition());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(told).not.toHaveBeenCalled();
  allow(isAgreed);
  listen.mock.lastCall?.[1]('active');
  await jest.advanceTimersByTimeAsync(1000);
  expect(told.mock.calls).toEqual([[expected]]);
});

test('who reads for long why the phone wants to be located is located all the same', async () => {
  allow(true);
  jest
    .mocked(Location.enableNetworkProviderAsync)
    .mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 20_000)));
  const told = follow(readPosition());
  await jest.advanceTimersByTimeAsync(21_000);
  expect(told.mock.calls).toEqual([[{ latitude: 28, longitude: -15 }]]);
});
