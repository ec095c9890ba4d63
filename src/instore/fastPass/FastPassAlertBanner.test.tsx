import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { loadScreens } from '@/app/router/lazyScreen';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWithStore } from '@/app/store/renderWithStore';
import { FastPassAlertBanner } from './FastPassAlertBanner';
import { apiGetFastPassBook } from './fastPass.actions';
import { getFastPassBookFailed, getFastPassBookSuccess } from './fastPass.state';

beforeAll(loadScreens);
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const Page = () => <Text>{`${useSafeAreaInsets().top} points to keep free`}</Text>;

function open(scene: SceneKey, responses: FakeResponses = {}) {
  const app = createTestApp(responses, scene);
  renderWithStore(
    app.store,
    <SafeAreaInsetsContext.Provider value={{ top: 40, bottom: 0, left: 0, right: 0 }}>
      <FastPassAlertBanner>
        <Page />
      </FastPassAlertBanner>
    </SafeAreaInsetsContext.Provider>,
  );
  return app;
}

const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
const band = () => screen.queryByRole('button');

test('shows the banner while there is a booking', async () => {
  const { store } = open('home');
  expect(band()).toBeNull();
  screen.getByText('40 points to keep free');

  await act(async () => void store.dispatch(getFastPassBookSuccess({ id: 1 })));
  fireEvent(screen.getByRole('button'), 'layout', { nativeEvent: { layout: { height: 50 } } });
  screen.getByText('0 points to keep free');

  // Clear the booking while the banner is still being animated.
  wait(100);
  act(() => void store.dispatch(getFastPassBookFailed()));
  wait(100);
  expect(band()).not.toBeNull();
  wait(1000);
  expect(band()).toBeNull();
  screen.getByText('40 points to keep free');
});

test.each<[SceneKey, string[]]>([
  ['home', ['fastPassQR']],
  ['fastPassQR', []],
])('on %s, a tap on the banner opens %j', async (scene, expected) => {
  const { store, opened } = open(scene);
  await act(async () => void store.dispatch(getFastPassBookSuccess({ id: 1 })));
  fireEvent.press(screen.getByRole('button'));
  expect(opened.map(([key]) => key)).toEqual(expected);
});

const READ = 'GET fastpass/book';
const booking = { id: 1, people: 2, qr: 'a.png' };

async function follow(scene: SceneKey) {
  const responses: Record<string, FakeResponse> = { [READ]: [200, booking] };
  const { store, names } = open(scene, responses);
  act(() => {
    store.dispatch(setUserAccessToken('token'));
    store.dispatch(setAppState({ prop: 'fastPass', value: { check_time: 5000 } }));
    store.dispatch(getFastPassBookSuccess(booking));
  });
  await later(10_000);
  const reads = () => names().filter((name) => name === READ).length;
  expect(reads()).toBe(2);
  return { store, responses, reads };
}
const later = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each<[SceneKey, string | null]>([
  ['home', null],
  // This screen shows the booking's details until it has closed: the app clears only the QR code.
  ['fastPassQR', ''],
])('on %s, polls the booking until it is over', async (scene, qr) => {
  const { store, responses, reads } = await follow(scene);
  responses[READ] = [400, {}];
  await later(5000);
  await later(20_000);
  expect(reads()).toBe(3);
  expect(store.getState().FastPassReducer).toMatchObject({ isActive: false, qr });
});

test('finds a booking whose first request was lost', async () => {
  const responses: Record<string, FakeResponse> = {};
  const { store } = open('home', responses);
  store.dispatch(setUserAccessToken('token'));
  act(() => void store.dispatch(setAppState({ prop: 'fastPass', value: { check_time: 5000 } })));
  await act(async () => void (await store.dispatch(apiGetFastPassBook(true))));
  responses[READ] = [200, booking];
  await later(6000);
  expect(band()).not.toBeNull();
});

test('a logout clears the booking and stops polling', async () => {
  const { store, reads } = await follow('home');
  act(() => store.dispatch(setUserLogout()));
  act(() => void store.dispatch(setUserAccessToken('next')));
  await later(20_000);
  expect(reads()).toBe(2);
  expect(store.getState().FastPassReducer).toMatchObject({ isActive: false, id: null });
});
