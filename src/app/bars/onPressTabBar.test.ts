import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { setNavigator } from '@/app/router/RouteManager';
import { guardScenes } from '@/app/router/guests';
import { makeStore } from '@/app/store';
import { analyticsLog } from '@/platform/analytics';
import { type TabKey, onPressTabBar } from './onPressTabBar';

let steps: string[] = [];
let endOfZoneChoice: unknown;

beforeEach(() => {
  steps = [];
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockReturnValue();
  setNavigator({
    open: (key, { onSelectDeliveryZoneEnd, ...params }) => {
      endOfZoneChoice = onSelectDeliveryZoneEnd;
      const given = Object.entries(params).filter(([name]) => name !== 'lastScene');
      steps.push([key, ...given.flat()].join(' '));
    },
    pop: () => steps.push('pop'),
    popTo: (key) => steps.push(`popTo ${key}`),
    refresh: () => steps.push('refresh'),
    currentScene: () => 'home',
    sceneBeneath: () => 'home',
  });
});

function press(key: TabKey, isShown: boolean, { postalCode = '', accessToken = '' }) {
  const store = makeStore();
  guardScenes(store);
  store.dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  store.dispatch(setUserAccessToken(accessToken));
  store.dispatch(onPressTabBar({ key, isShown }));
  jest.runAllTimers();
}

const nobody = {};
const visitor = { postalCode: '35001' };
const customer = { accessToken: 'token' };

it.each<[TabKey, 'shown' | 'hidden', Parameters<typeof press>[2], string[]]>([
  ['navigationGroup', 'hidden', nobody, ['postalCode showLoginButton false']],
  ['navigationGroup', 'hidden', visitor, ['navigationGroup']],
  ['navigationGroup', 'shown', visitor, []],
  ['tabShop', 'hidden', visitor, ['authScene openShopHome true']],
  ['tabShop', 'hidden', customer, ['tabShop', 'popTo shopHome', 'refresh']],
  ['tabShop', 'shown', customer, ['popTo shopHome']],
  ['mainGroup', 'hidden', nobody, ['mainGroup']],
  ['mainGroup', 'shown', nobody, []],
])('a press on %s, %s, by %j: %j', (key, visibility, who, expected) => {
  press(key, visibility === 'shown', who);
  expect(steps).toEqual(expected);
  const counted = analyticsLog.filter(([operation]) => operation === 'logEvent').at(-1);
  expect(counted).toEqual(['logEvent', 'AnalyticsEventUserActivity', { user_id: null, app_section: key }]);
});

test('a customer who has chosen a delivery zone goes on to the shopping menu', () => {
  press('navigationGroup', false, nobody);
  (endOfZoneChoice as () => void)();
  expect(steps.slice(1)).toEqual(['drawer type reset', 'menuCategories']);
});
