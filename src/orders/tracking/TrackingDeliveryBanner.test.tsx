import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { openApp, settle } from '@/api/backend.fake';
import { loadScreens } from '@/app/router/load';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWith } from '@/app/store/renderWith';
import { TrackingDeliveryBanner } from './TrackingDeliveryBanner';
import { setShowView } from './trackingDelivery.state';

beforeAll(loadScreens);
afterEach(() => jest.restoreAllMocks());

const DELIVERIES = 'GET customer/shippingtracking/delivering';

async function open(scene: SceneKey) {
  const app = openApp({ [DELIVERIES]: [200, { delivering: [{ topbar_title: 'On its way' }] }] }, scene);
  renderWith(app.store, <TrackingDeliveryBanner>{null}</TrackingDeliveryBanner>);
  await act(settle);
  const logIn = async (token: string) => {
    act(() => void app.store.dispatch(setUserAccessToken(token)));
    await act(settle);
  };
  return { ...app, logIn };
}

test('a delivery shows after the login, until it is put away or the home opens again', async () => {
  const { store, names, logIn } = await open('home');
  expect(names()).toEqual([]);
  await logIn('ana');
  screen.getByText('On its way');

  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await act(settle);
  expect(screen.queryByText('On its way')).toBeNull();
  act(() => void store.dispatch(setShowView()));
  screen.getByText('On its way');

  await logIn('');
  await logIn('carmen');
  expect(names()).toEqual([DELIVERIES, DELIVERIES]);
});

test.each<[string, SceneKey]>([
  ['the gate', 'app'],
  ["its own delivery's map", 'mapsTrackingDelivery'],
])('nothing shows above %s', async (_, scene) => {
  const { store, logIn } = await open(scene);
  await logIn('ana');
  expect(store.getState().TrackingDeliveryReducer.showView).toBe(true);
  expect(screen.queryByText('On its way')).toBeNull();
});
