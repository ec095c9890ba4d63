/*
 * Checks the bars, the search and the back button with the real router and store; the gate, the
 * home screen and the lazy screens are replaced by components that render nothing. Each test
 * starts logged in on the drawer, opens scenes in order, and mostly compares the scene names in
 * the navigation state instead of screen content.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { NavigationState, PartialState } from '@react-navigation/native';
import { setUserAccessToken } from '@/account/session/user.state';
import { continueAfterLogin } from '@/account/login/afterLogin.actions';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import type { SceneKey } from '@/app/router/sceneKeys';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { HomeNavBar } from './HomeNavBar';
import { onBackAndroid } from './onBackAndroid';
import { openSearch } from './openSearch';

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));
jest.mock('@/app/router/lazyScreen', () => ({
  lazyScreen: () => () => null,
  lazyComponent: () => () => null,
  loadScreens: async () => ({}),
}));
// Real timers could update components outside of act().
jest.useFakeTimers();

type State = NavigationState | PartialState<NavigationState>;

/**
 * Each scene gets its own act(), so the navigation state is up to date before the next scene is
 * opened.
 */
function open(...keys: SceneKey[]) {
  for (const key of keys) act(() => RouteManager.route(key, {}));
}

/**
 * Shared with the tests so that they can change the user after the router has been rendered.
 */
let store: ReturnType<typeof makeStore>;

beforeEach(async () => {
  store = makeStore();
  // With a token, scenes that need a login open directly. The guest test clears it again.
  store.dispatch(setUserAccessToken('token'));
  renderWithStore(store, <AppRouter />);
  // Lets pending promises settle inside act() before the first scene is opened.
  await act(async () => undefined);
  open('drawer');
});

/** Returns the scenes of the visible stack. */
function stack(state: State | undefined = navigation.getRootState()): string[] {
  // Follows the active route from navigator to navigator until one has no nested state, and
  // returns the route names of that level. A partial state may lack an index, which counts as 0.
  const inner = state?.routes[state.index ?? 0]?.state;
  return inner ? stack(inner) : (state?.routes ?? []).map(({ name }) => name);
}

// The first column lists the scenes opened before the search, the second the stack after it. A
// visible list is reused, scanner scenes above a list are closed, and from a product detail a
// second list is added on top of the stack.
it.each<[SceneKey[], string[]]>([
  [[], ['menuCategories', 'productsLists']],
  [['productsLists'], ['menuCategories', 'productsLists']],
  [
    ['productsLists', 'scan', 'scanRecent'],
    ['menuCategories', 'productsLists'],
  ],
  [
    ['productsLists', 'productDetail'],
    ['menuCategories', 'productsLists', 'productsLists'],
  ],
])('opens the search after %j', (before, expected) => {
  open('navigationGroup', ...before);
  act(openSearch);
  expect(stack()).toEqual(expected);
  // Also holds for a reused list, so the search parameters have to reach it and not just a new
  // one.
  expect(navigation.getCurrentRoute()?.params).toMatchObject({ previousScene: 'search', title: 'Search' });
});

test('a search from a brochure leaves it open, also if another tab has a product list', () => {
  open('navigationGroup', 'productsLists', 'listsBrochure', 'brochureDetails');
  act(openSearch);
  // The list already in the shopping tab isn't reused, since the search started in another tab: a
  // second one goes on top of it.
  expect(stack()).toEqual(['menuCategories', 'productsLists', 'productsLists']);
  open('listsBrochure');
  expect(stack()).toEqual(['brochure', 'brochureDetails']);
});

test("handles the phone's back button, except on the home", () => {
  expect(onBackAndroid()).toBe(false);
  open('checkout', 'lightBoxQrCode');
  // `void` keeps the result of the matcher from becoming the return value of the act() callback.
  // The light box is closed first, so the checkout below it is the current scene afterwards.
  act(() => void expect(onBackAndroid()).toBe(true));
  expect(RouteManager.currentScene()).toBe('checkout');
});

test("the phone's back button closes a scene and calls `onGone`", () => {
  const [onBack, onGone] = [jest.fn(), jest.fn()];
  act(() => RouteManager.route('cmsFullScreen', { title: '', onBack, onGone }));
  expect(onGone).not.toHaveBeenCalled();
  act(() => void onBackAndroid());
  // `onBack` has 0 calls: the phone's button removes the scene without going through the handler,
  // while `onGone` runs once the scene has left the stack.
  expect([stack(), onBack.mock.calls.length, onGone.mock.calls.length]).toEqual([['home'], 0, 1]);
});

test('a guest who presses "My lists" gets there after the login', async () => {
  store.dispatch(setUserAccessToken(''));
  // A second tree next to the router, with the same store. `screen` refers to the latest render,
  // so the press goes to this bar.
  renderWithStore(store, <HomeNavBar />);
  fireEvent.press(screen.getByRole('button', { name: 'My lists' }));
  expect(RouteManager.currentScene()).toBe('login');
  store.dispatch(setUserAccessToken('token'));
  // The parameters of the login scene are what `continueAfterLogin` works from, so they are read
  // while that scene is still the current one.
  await act(async () => store.dispatch(continueAfterLogin(navigation.getCurrentRoute()?.params ?? {})));
  expect(RouteManager.currentScene()).toBe('lists');
});

test('shows the button "Back to My Lists" only on a single list', () => {
  const button = { name: 'Back to My Lists' };
  open('listsGroup');
  expect(screen.queryByRole('button', button)).toBeNull();
  open('listsVM', 'listDetail');
  fireEvent.press(screen.getByRole('button', button));
  // The press resets the stack, which removes `listDetail` and `listsVM` and with them the reason
  // to show the button.
  expect(stack()).toEqual(['lists']);
  expect(screen.queryByRole('button', button)).toBeNull();
});

test('on the second step of the login, the close button leaves the login, the back button only the step', () => {
  open('authScene', 'loginPassword');
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(RouteManager.currentScene()).toBe('login');
  // The back press has closed the step, so it is opened again for the close button.
  open('loginPassword');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(RouteManager.currentScene()).toBe('home');
});
