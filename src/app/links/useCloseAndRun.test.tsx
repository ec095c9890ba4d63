/*
 * Renders the real router with an empty gate and home, and opens a light box together with a link
 * or a message. In either order, the scene has to wait until the other light box has closed. The
 * cases share one store without an access token, so the survey link leads to `register`, just like
 * the message.
 */
import { act, waitFor } from '@testing-library/react-native';
import { setAppState } from '@/app/configuration/app.state';
import { onNotification } from '@/app/push/onNotification';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

const { currentScene, pop, route } = RouteManager;
const store = makeStore();

/**
 * The host has to match `settings.LINK_HOST`, or `getUniversalLink` would ignore the link.
 */
const openLink = () =>
  route('lightBoxUniversalLinks', { url: 'https://www.velmarket.example/velmarket_shippingpolls/?id=1' });
const openMessage = () => {
  const data = { action_type: '3', internal_link: 'register' };
  store.dispatch(onNotification({ foreground: false, userInteraction: true, data }));
};

const openLightBox = () => route('lightBoxWifi', { title: '', longDescription: '' });

test.each([
  ['a link below a light box', [openLink, openLightBox]],
  ['a link above a light box', [openLightBox, openLink]],
  ['a message above a light box', [openLightBox, openMessage]],
])('%s waits until it has closed, and then opens its scene', async (_, steps) => {
  store.dispatch(setAppState({ prop: 'appIsReady', value: true }));
  renderWithStore(store, <AppRouter />);
  await act(async () => route('drawer'));
  // One `act` for both steps, so that both are open before React runs their effects.
  await act(async () => steps.forEach((step) => step()));
  expect([currentScene(), RouteManager.sceneBehindLightBox()]).toEqual(['lightBoxWifi', 'home']);

  act(pop);
  await waitFor(() => expect(currentScene()).toBe('register'), { timeout: 4000 });
});
