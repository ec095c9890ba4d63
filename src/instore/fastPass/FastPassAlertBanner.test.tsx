import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { openApp } from '@/api/backend.fake';
import { loadScreens } from '@/app/router/load';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWith } from '@/app/store/renderWith';
import { FastPassAlertBanner } from './FastPassAlertBanner';
import { getFastPassBookFailed, getFastPassBookSuccess } from './fastPass.state';

beforeAll(loadScreens);
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const Page = () => <Text>{`${useSafeAreaInsets().top} points to keep free`}</Text>;

function open(scene: SceneKey) {
  const app = openApp({}, scene);
  renderWith(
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

test('the band stands behind the status bar while there is a booking, and then gives the room back', async () => {
  const { store } = open('home');
  expect(band()).toBeNull();
  screen.getByText('40 points to keep free');

  await act(async () => void store.dispatch(getFastPassBookSuccess({ id: 1 })));
  fireEvent(screen.getByRole('button'), 'layout', { nativeEvent: { layout: { height: 50 } } });
  screen.getByText('0 points to keep free');

  // Gone before it has quite come.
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
])('a tap on the %s opens %j', async (scene, expected) => {
  const { store, opened } = open(scene);
  await act(async () => void store.dispatch(getFastPassBookSuccess({ id: 1 })));
  fireEvent.press(screen.getByRole('button'));
  expect(opened.map(([key]) => key)).toEqual(expected);
});
