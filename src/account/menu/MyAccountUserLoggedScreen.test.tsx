/*
 * Renders the account menu with a test store and checks which rows appear, where they lead and
 * what their badges show. `open` prepares the login and the configuration before the first
 * rendering. Later changes go through the store inside `act`, so that the menu on screen is
 * updated before the next assertion.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import { renderWithStore } from '@/app/store/renderWithStore';
import { continueAfterLogin } from '../login/afterLogin.actions';
import type { LoginParams } from '../scenes';
import { setConsentModeState } from '../consent/consentMode.state';
import { setUserExtraInfoState } from '../session/extraInfo.state';
import { setUserAccessToken } from '../session/user.state';
import { MyAccountUserLoggedScreen } from './MyAccountUserLoggedScreen';

/**
 * Turns on the optional rows that the tests look for. With both wallet settings on, the menu
 * offers 'My cards Velmarket'. The first test turns `wallet_show_in_account` off and gets 'VemoBP
 * Plan' instead.
 */
const wholeMenu = {
  alert_config: { enabled: true },
  security_config: { security_menu_enable: true },
  vemitos_accumulated_enabled: true,
  text_vemitos_history: { text_link_sidebar: 'My points' },
  wallet_enabled: true,
  wallet_show_in_account: true,
  footer_social_media: [{ title: 'Our pictures', url: 'https://pictures.test' }],
  rgpd_info: { modal_config_title: 'My data' },
} satisfies GlobalConfig;

type Options = { config?: GlobalConfig; isGuest?: boolean };

/**
 * Logs in by storing a token, unless `isGuest` is set. The login guard is set up in both cases, as
 * a guest's press on a protected row must lead to the login.
 */
function open({ config = wholeMenu, isGuest = false }: Options = {}) {
  const app = createTestApp({}, 'myAccount');
  setUpLoginGuard(app.store);
  if (!isGuest) app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(getGlobalConfigSuccess(config));
  renderWithStore(app.store, <MyAccountUserLoggedScreen />);
  return app;
}

/**
 * Uses a query that returns null for a missing row, whereas `press` throws and so ends the test.
 */
const isShown = (name: string) => screen.queryByRole('button', { name }) !== null;
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// The list updates its rows with a timer.
beforeEach(() => jest.useFakeTimers());
// Also undoes the spy on `Linking`, which would otherwise reach into later tests.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('shows rows depending on the configuration, the login and the tracking permission', () => {
  const { store } = open({ isGuest: true });
  // Filters a fixed list, so the results tell which rows are shown but not their order on the
  // screen.
  const offered = () =>
    ['My points', 'My alerts', 'My cards Velmarket', 'VemoBP Plan', 'Security', 'Logout'].filter(isShown);
  expect(offered()).toEqual(['My points', 'My alerts', 'My cards Velmarket']);
  act(() => void store.dispatch(setUserAccessToken('token')));
  expect(offered()).toEqual(['My points', 'My alerts', 'My cards Velmarket', 'Security', 'Logout']);
  const less = {
    security_config: { security_menu_enable: false },
    wallet_enabled: true,
    wallet_show_in_account: false,
  };
  // Replaces the whole configuration: 'My points' and 'My alerts' disappear because `less` doesn't
  // contain their settings.
  act(() => void store.dispatch(getGlobalConfigSuccess(less)));
  expect(offered()).toEqual(['VemoBP Plan', 'Logout']);

  press('Customer Support');
  // The next test finds 'Access data' without opening a section. Here it must be gone, as another
  // section has been opened.
  expect([isShown('My data'), isShown('Access data')]).toEqual([false, false]);
  act(() => {
    store.dispatch(setConsentModeState({ prop: 'iosStatusTracking', value: 'granted' }));
    store.dispatch(getGlobalConfigSuccess(wholeMenu));
  });
  expect(isShown('My data')).toBe(true);
});

test("a guest logs in first, and then continues to the row's scene", () => {
  const { opened, store } = open({ isGuest: true });
  press('Access data');
  // Takes the opened scenes out of the list, so that the last assertion sees only those opened
  // after the login. The default `[]` lets a missing scene fail in the `expect` below instead of
  // in the destructuring.
  const [[scene, login] = []] = opened.splice(0);
  expect(scene).toBe('authScene');
  act(() => void store.dispatch(setUserAccessToken('token')));
  // Keeps the order of `startSession`: first the token, then the continuation. The parameters
  // handed to the login scene must be enough to reach 'accessData'.
  store.dispatch(continueAfterLogin(login as LoginParams));
  press('Online shopping');
  press('Returns');
  expect([opened.map(([key]) => key), store.getState().CmsReducer.cmsSelect]).toEqual([
    ['accessData', 'cms'],
    'devoluciones',
  ]);
});

test.each([
  [0, ['My alerts']],
  [7, ['My alerts', '7']],
  [150, ['My alerts', '+99']],
])('shows the right badge for %s unread alerts', (value, texts) => {
  const { store } = open();
  act(() => void store.dispatch(setUserExtraInfoState({ prop: 'unreadAlerts', value })));
  // Finds each non-empty text in the row, with the title before the badge. The count 7 is a number
  // in the props, so `String` makes it comparable with '7'. For 0 there is only the title.
  const shown = within(screen.getByRole('button', { name: 'My alerts' })).getAllByText(/./);
  expect(shown.map(({ props }) => String(props.children))).toEqual(texts);
});

test('shows the configured social networks instead of the default ones, and an error if no browser opens', async () => {
  const { store, dialogs } = open();
  press('Follow us on');
  expect([isShown('Our pictures'), isShown('Twitter')]).toEqual([true, false]);
  const visit = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No browser'));
  press('Our pictures');
  // Advances the fake clock by 0 ms, which lets the rejected promise reach its handler before the
  // dialogs are counted.
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect([visit.mock.calls, dialogs().length]).toEqual([[['https://pictures.test']], 1]);
  // Without configured networks, the default ones return in the section that is still open.
  act(() => void store.dispatch(getGlobalConfigSuccess({})));
  expect(isShown('Twitter')).toBe(true);
});
