/*
 * Replaces the phone's brightness with a variable and the app's state with a function, then checks
 * the level after each step. The module counts its requests across tests, so a test must call
 * every restore function that it has received.
 */
import { AppState, type AppStateStatus, Platform } from 'react-native';
import { flushPromises } from '@/api/backend.fake';
import { keepScreenBright } from '.';

let mockBrightness = 0.4;
/** Brightness before the app changes it. */
const SYSTEM_BRIGHTNESS = 0.4;

jest.mock('expo-brightness', () => ({
  getBrightnessAsync: async () => {
    // Reading fails here, so the Android case only passes if the code sets the brightness without
    // reading it first.
    if (jest.requireActual('react-native').Platform.OS === 'android') throw new Error('Automatic brightness');
    return mockBrightness;
  },
  setBrightnessAsync: async (level: number) => void (mockBrightness = level),
  restoreSystemBrightnessAsync: async () => void (mockBrightness = SYSTEM_BRIGHTNESS),
}));

let changeAppState: (state: AppStateStatus) => void;

beforeEach(() => {
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeAppState = (state) => {
      // Set before the listener runs, because the code reads `AppState.currentState` and ignores
      // the listener's argument.
      AppState.currentState = state;
      listener(state);
    };
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
});

afterEach(() => jest.restoreAllMocks());

async function brightnessAfter(step: () => void) {
  step();
  // The changes run in a queue of promises, so the new level isn't there right after the step.
  await flushPromises();
  return mockBrightness;
}

test.each(['ios', 'android'] as const)(
  'restores the brightness of %s when no component needs a bright screen any more',
  async (os) => {
    jest.replaceProperty(Platform, 'OS', os);
    const restoreFunctions: (() => void)[] = [];
    const open = () => void restoreFunctions.push(keepScreenBright());
    const close = () => restoreFunctions.shift()?.();
    expect(await brightnessAfter(open)).toBe(1);
    // Another QR code replaces the first one.
    expect(await brightnessAfter(() => [open(), close()])).toBe(1);
    expect(await brightnessAfter(close)).toBe(SYSTEM_BRIGHTNESS);
    // Both calls finish before the queue runs. The first update already counts 0 requests, so the
    // screen never becomes bright.
    expect(await brightnessAfter(() => [open(), close()])).toBe(SYSTEM_BRIGHTNESS);
  },
);

test('an iPhone has its own brightness again while the app is in the background', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const restore = keepScreenBright();
  expect(await brightnessAfter(() => changeAppState('inactive'))).toBe(0.4);
  // The customer changes the brightness meanwhile. It must be read again on return, so the end
  // restores 0.6 and not 0.4.
  mockBrightness = 0.6;
  expect(await brightnessAfter(() => changeAppState('active'))).toBe(1);
  expect(await brightnessAfter(restore)).toBe(0.6);
});
