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
    sceneBeneath: currentScene,
  });
});

test('a navigation is counted by its value, and tells the scene where it came from', () => {
  const params = { title: 'Search', lastScene: 'home' };
  RouteManager.route(RouteManager.registerCodeForRaffle, params);
  expect(analyticsLog.at(-1)).toEqual(['logScreen', 'registerCoderForRaffle']);
  expect(open).toHaveBeenLastCalledWith('registerCoderForRaffle', { title: 'Search', lastScene: 'cart' });
  expect(params.lastScene).toBe('home');
});

test('the compiler rejects what a scene does not take', () => {
  // @ts-expect-error: a text in place of a flag
  RouteManager.route(RouteManager.postalCode, { showLoginButton: 'no' });
  // @ts-expect-error: the light box needs its address
  RouteManager.route(RouteManager.lightBoxUniversalLinks);
  // @ts-expect-error: there is no such scene
  RouteManager.route('basket');
  expect(open).toHaveBeenCalledTimes(3);
});
