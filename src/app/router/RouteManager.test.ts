/*
 * Checks `RouteManager.route` against a mocked navigator whose current scene is the cart, so no
 * router has to be mounted.
 */
import { analyticsLog } from '@/platform/analytics';
import { RouteManager, setNavigator } from './RouteManager';

const open = jest.fn();
const currentScene = () => RouteManager.cart;

beforeEach(() => {
  open.mockClear();
  setNavigator({
    open,
    pop: jest.fn(),
    popTo: jest.fn(),
    refresh: jest.fn(),
    currentScene,
    sceneBehindLightBox: currentScene,
  });
});

test('a navigation is logged with its key, and passes the previous scene', () => {
  const params = { title: 'Search', lastScene: 'home' };
  RouteManager.route(RouteManager.registerCodeForRaffle, params);
  expect(analyticsLog.at(-1)).toEqual(['logScreen', 'registerCoderForRaffle']);
  // The current scene is added after the caller's parameters, so 'cart' replaces 'home'. The
  // caller's object keeps 'home' because `route` copies it.
  expect(open).toHaveBeenLastCalledWith('registerCoderForRaffle', { title: 'Search', lastScene: 'cart' });
  expect(params.lastScene).toBe('home');
});

test('the compiler rejects wrong parameters', () => {
  // @ts-expect-error: a string instead of a boolean
  RouteManager.route(RouteManager.postalCode, { showLoginButton: 'no' });
  // @ts-expect-error: the light box needs its URL
  RouteManager.route(RouteManager.lightBoxUniversalLinks);
  // @ts-expect-error: there is no such scene
  RouteManager.route('basket');
  // The errors exist only for the compiler: at run time all three calls pass the default guard and
  // reach `open`.
  expect(open).toHaveBeenCalledTimes(3);
});
