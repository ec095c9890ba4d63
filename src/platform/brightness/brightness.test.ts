import { AppState, type AppStateStatus, Platform } from 'react-native';
import { flushPromises } from '@/api/backend.fake';
import { keepScreenBright } from '.';

let mockScreen = 0.4;
/** Android's own setting, which the app's window may override. */
const SYSTEM = 0.4;

jest.mock('expo-brightness', () => ({
  getBrightnessAsync: async () => {
    if (jest.requireActual('react-native').Platform.OS === 'android') throw new Error('The phone sets it by itself');
    return mockScreen;
  },
  setBrightnessAsync: async (level: number) => void (mockScreen = level),
  restoreSystemBrightnessAsync: async () => void (mockScreen = SYSTEM),
}));

let change: (state: AppStateStatus) => void;

beforeEach(() => {
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    change = (state) => {
      AppState.currentState = state;
      listener(state);
    };
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
});

afterEach(() => jest.restoreAllMocks());

async function after(step: () => void) {
  step();
  await flushPromises();
  return mockScreen;
}

test.each(['ios', 'android'] as const)('the screen of %s is as it was once nobody needs it bright', async (system) => {
  jest.replaceProperty(Platform, 'OS', system);
  const ends: (() => void)[] = [];
  const open = () => void ends.push(keepScreenBright());
  const close = () => ends.shift()?.();
  expect(await after(open)).toBe(1);
  // One code takes the place of another.
  expect(await after(() => [open(), close()])).toBe(1);
  expect(await after(close)).toBe(SYSTEM);
  expect(await after(() => [open(), close()])).toBe(SYSTEM);
});

test("an iPhone's other apps are not brighter", async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const end = keepScreenBright();
  expect(await after(() => change('inactive'))).toBe(0.4);
  mockScreen = 0.6;
  expect(await after(() => change('active'))).toBe(1);
  expect(await after(end)).toBe(0.6);
});
