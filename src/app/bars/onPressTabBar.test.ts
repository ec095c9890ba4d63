/*
 * Presses bottom tabs with a fake navigator that writes every call down as text, so each case can
 * compare the complete sequence of steps. The store and the login guard are the real ones. `steps`
 * starts empty in each test, and the callback for the end of the zone choice is captured
 * separately.
 */
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { setNavigator } from '@/app/router/RouteManager';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import { makeStore } from '@/app/store';
import { analyticsLog } from '@/platform/analytics';
import { type TabKey, onPressTabBar } from './onPressTabBar';

let steps: string[] = [];
/**
 * Overwritten by every `open`, also with undefined, so it has to be read before another scene is
 * opened.
 */
let endOfZoneChoice: unknown;

beforeEach(() => {
  steps = [];
  jest.spyOn(console, 'log').mockReturnValue();
  setNavigator({
    // The callback is taken out because a function has no useful text form, and `lastScene` is
    // dropped. The parameter showLoginButton: false then gives 'postalCode showLoginButton false'.
    open: (key, { onSelectDeliveryZoneEnd, ...params }) => {
      endOfZoneChoice = onSelectDeliveryZoneEnd;
      const otherParams = Object.entries(params).filter(([name]) => name !== 'lastScene');
      steps.push([key, ...otherParams.flat()].join(' '));
    },
    pop: () => steps.push('pop'),
    popTo: (key) => steps.push(`popTo ${key}`),
    refresh: () => steps.push('refresh'),
    currentScene: () => 'home',
    sceneBehindLightBox: () => 'home',
  });
});

function press(key: TabKey, isShown: boolean, { postalCode = '', accessToken = '' }) {
  const store = makeStore();
  // The guard is set up again for each new store, before the press that goes through `afterLogin`.
  setUpLoginGuard(store);
  store.dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  store.dispatch(setUserAccessToken(accessToken));
  store.dispatch(onPressTabBar({ key, isShown }));
}

const newGuest = {};
const guest = { postalCode: '35001' };
const customer = { accessToken: 'token' };

it.each<[TabKey, 'shown' | 'hidden', Parameters<typeof press>[2], string[]]>([
  ['navigationGroup', 'hidden', newGuest, ['postalCode showLoginButton false']],
  ['navigationGroup', 'hidden', guest, ['navigationGroup']],
  ['navigationGroup', 'shown', guest, []],
  ['tabShop', 'hidden', guest, ['authScene openShopHome true']],
  ['tabShop', 'hidden', customer, ['tabShop', 'popTo shopHome']],
  ['tabShop', 'shown', customer, ['popTo shopHome']],
  ['mainGroup', 'hidden', newGuest, ['mainGroup']],
  ['mainGroup', 'shown', newGuest, []],
])('a press on the tab %s (%s), with the user data %j, opens %j', (key, visibility, userData, expected) => {
  press(key, visibility === 'shown', userData);
  expect(steps).toEqual(expected);
  // The log may still hold events of earlier cases, so the last one counts.
  const loggedEvent = analyticsLog.filter(([operation]) => operation === 'logEvent').at(-1);
  expect(loggedEvent).toEqual(['logEvent', 'AnalyticsEventUserActivity', { user_id: null, app_section: key }]);
});

test('continues to the categories after a guest has chosen a delivery zone', () => {
  press('navigationGroup', false, newGuest);
  // Plays the part of the zone scene, which would call this at its end. `slice(1)` skips the step
  // that opened that scene.
  (endOfZoneChoice as () => void)();
  expect(steps.slice(1)).toEqual(['drawer type reset', 'menuCategories']);
});
