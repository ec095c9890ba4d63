/*
 * Runs the real router and store against a fake backend, and checks what happens to a
 * half-finished login or registration when a push message or a link interrupts it. `startLogin`
 * brings the app to the password step, the tests then interrupt it, and the assertions read the
 * current scene and the typed fields from the store.
 */
import { act } from '@testing-library/react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getUniversalLink } from '@/app/links/getUniversalLink';
import { routingViewPushNotification } from '@/app/push/pushRouting';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import type { SceneKey } from '@/app/router/sceneKeys';
import { renderWithStore } from '@/app/store/renderWithStore';
import { settings } from '@/platform/settings';
import { setRegisterState } from '../register/register.state';
import { apiPostLogin, apiPostLoginCustomerCheck } from './login.actions';
import { setLoginState } from './login.state';

// Both screens draw nothing here, as the tests look only at the current scene and the store.
jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

beforeAll(loadScreens);

/**
 * Wraps one step in `act` and waits for its promises, so that its requests and scene changes are
 * done before the next step starts. Steps that build on each other therefore need a `run` each.
 */
const run = (step: () => unknown) =>
  act(async () => {
    step();
    await flushPromises();
  });

/** Starts the app as a guest who has typed an e-mail address and a password. */
async function startLogin() {
  const { store } = createTestApp({
    'POST customer/check': [200, { code: '0' }],
    'POST customer/login': [200, { code: '0', token: 'new' }],
  });
  renderWithStore(store, <AppRouter />);
  await run(() => RouteManager.route('drawer'));
  await run(() => RouteManager.route('authScene'));
  await run(() => store.dispatch(setLoginState({ prop: 'username', value: 'ana@example.com' })));
  // The check's code '0' leads to the password step, which the first test expects as the open
  // scene.
  await run(() => store.dispatch(apiPostLoginCustomerCheck({})));
  await run(() => store.dispatch(setLoginState({ prop: 'password', value: 'secret' })));
  return store;
}

const openSurveyLink = `https://${settings.LINK_HOST}/velmarket_shippingpolls/?id=7&type=1`;

test('a push message during a login returns to the open step, and its scene opens after the login', async () => {
  const store = await startLogin();
  await run(() => routingViewPushNotification('recipes'));
  await run(() => routingViewPushNotification('alert'));
  await run(() => store.dispatch(getUniversalLink(openSurveyLink)));
  expect(RouteManager.currentScene()).toBe('loginPassword');
  expect(store.getState().LoginReducer).toMatchObject({ username: 'ana@example.com', password: 'secret' });

  // Gets an empty object, so the scene that opens next can't come from the login's own parameters.
  // The survey link came last, yet 'alert' opens: the link doesn't replace the scene that the push
  // message has left waiting.
  await run(() => store.dispatch(apiPostLogin({})));
  expect(RouteManager.currentScene()).toBe('alert');
});

test('only the last push message during a login opens its scene after it', async () => {
  const store = await startLogin();
  await run(() => RouteManager.route('codePin', { codeId: '1', sentTo: '', send: async () => true }));
  await run(() => routingViewPushNotification('vemoTurn'));
  // Replaces the waiting 'vemoTurn'. With the value '7', 'ordersGroup' ends in the scene
  // 'ordersDetail'.
  await run(() => routingViewPushNotification('ordersGroup', '7'));
  expect(RouteManager.currentScene()).toBe('codePin');
  await run(() => store.dispatch(apiPostLogin({})));
  expect(RouteManager.currentScene()).toBe('ordersDetail');
});

test('a survey link keeps a half-typed registration', async () => {
  const store = await startLogin();
  await run(() => RouteManager.route('register'));
  await run(() => store.dispatch(setRegisterState({ prop: 'name', value: 'Ana' })));
  await run(() => store.dispatch(getUniversalLink(openSurveyLink)));
  await run(() => RouteManager.route('recipes' satisfies SceneKey));
  // Opens the link a second time, now with 'recipes' opened after the registration. The customer
  // must still come back to 'register' with the typed name.
  await run(() => store.dispatch(getUniversalLink(openSurveyLink)));
  expect([RouteManager.currentScene(), store.getState().RegisterReducer.name]).toEqual(['register', 'Ana']);
});
