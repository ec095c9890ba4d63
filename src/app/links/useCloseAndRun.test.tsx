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

const openLink = () =>
  route('lightBoxUniversalLinks', { url: 'https://www.velmarket.example/velmarket_shippingpolls/?id=1' });
const openMessage = () => {
  const data = { action_type: '3', internal_link: 'register' };
  store.dispatch(onNotification({ foreground: false, userInteraction: true, data }));
};

test.each([
  ['a link', openLink],
  ['a message', openMessage],
])('%s waits until the light box above it has closed, and then opens its scene', async (_, open) => {
  store.dispatch(setAppState({ prop: 'appIsReady', value: true }));
  renderWithStore(store, <AppRouter />);
  await act(async () => route('drawer'));
  await act(async () => {
    open();
    route('lightBoxWifi', { title: '', longDescription: '' });
  });
  expect(currentScene()).toBe('lightBoxWifi');

  act(pop);
  await waitFor(() => expect(currentScene()).toBe('register'), { timeout: 4000 });
});
