/*
 * Checks the two ways to leave a scene that has steps: a swipe back, sent as the event of the
 * native screen, and a pop by the app. The checkout is replaced by a scene that starts on its
 * second step, with `home` below it. The hook measures how long a step has existed, so the tests
 * move a fake clock.
 */
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { ScreenStackItem } from 'react-native-screens';
import { setUserAccessToken } from '@/account/session/user.state';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { AppRouter } from './AppRouter';
import { RouteManager } from './RouteManager';
import { loadScreens } from './lazyScreen';
import { navigation } from './navigation';
import { useBackStep } from './useBackStep';

/** A scene on its second step. */
function MockScene() {
  const [step, setStep] = useState(2);
  useBackStep(step > 1 ? () => setStep(step - 1) : undefined);
  return <Text>{`Step ${step}`}</Text>;
}

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));
jest.mock('@/checkout/checkout/CheckoutScreen', () => ({ CheckoutScreen: () => <MockScene /> }));

// The screens must be loaded first, because `beforeEach` expects the checkout's text right after
// opening it.
beforeAll(loadScreens);

afterEach(() => jest.useRealTimers());

beforeEach(async () => {
  // Must come before the render, so that the hook reads the fake clock from the start.
  jest.useFakeTimers();
  const store = makeStore();
  store.dispatch(setUserAccessToken('token'));
  renderWithStore(store, <AppRouter />);
  await act(async () => undefined);
  act(() => RouteManager.route('drawer'));
  act(() => RouteManager.route('checkout'));
  screen.getByText('Step 2');
});

/** A swipe back on an iPhone. It removes the native screen, unless `preventNativeDismiss` was set when it began. */
function swipe({ isPrevented }: { isPrevented: boolean }) {
  const key = navigation.getCurrentRoute()?.key;
  // The native screen of a scene has the key of its route as `screenId`.
  const scene = screen.UNSAFE_getAllByType(ScreenStackItem).find(({ props }) => props.screenId === key);
  act(
    () =>
      void scene?.props[isPrevented ? 'onNativeDismissCancelled' : 'onDismissed']({ nativeEvent: { dismissCount: 1 } }),
  );
}

test('a swipe back goes through the steps of a scene before it closes the scene', () => {
  // 1000 ms is more than `SWIPE_TIME`, so the first swipe goes to step 1. There the scene has no
  // step left, and the second swipe closes it.
  act(() => jest.advanceTimersByTime(1000));
  swipe({ isPrevented: true });
  screen.getByText('Step 1');
  swipe({ isPrevented: false });
  expect(RouteManager.currentScene()).toBe('home');
});

test('a swipe back that began before the scene had a step closes the scene', () => {
  // 300 ms is less than the 500 of `SWIPE_TIME`: the swipe counts as begun before the step was
  // set.
  act(() => jest.advanceTimersByTime(300));
  swipe({ isPrevented: false });
  expect(RouteManager.currentScene()).toBe('home');
});

test('the app closes a scene at any of its steps', () => {
  act(() => RouteManager.pop());
  expect(RouteManager.currentScene()).toBe('home');
});
