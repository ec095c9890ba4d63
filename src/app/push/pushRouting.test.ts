/*
 * Checks which scenes the key of a push message leads to, with a plain array as the navigation
 * stack. `show` installs the navigator and `logIn` the login guard, so both run before
 * `routingViewPushNotification`. The tests then compare the array, or the parameters that each
 * opened scene received.
 */
import type { LoginParams } from '@/account/scenes';
import { setUserAccessToken } from '@/account/session/user.state';
import { setNavigator } from '@/app/router/RouteManager';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import type { SceneKey } from '@/app/router/sceneKeys';
import { makeStore } from '@/app/store';
import { routingViewPushNotification } from './pushRouting';

/**
 * An empty token stands for a guest. Each call gives the guard a new store, so a second call with
 * a token acts as the login in the middle of a test.
 */
const logIn = (token: string) => {
  const store = makeStore();
  store.dispatch(setUserAccessToken(token));
  setUpLoginGuard(store);
};

/** Simulates a router with the given scenes, and a light box above them if there is one. */
function show(scenes: SceneKey[], lightBox?: SceneKey) {
  const opened: object[] = [];
  setNavigator({
    open: (key, params) => {
      scenes.push(key);
      opened.push(params);
    },
    pop: () => void scenes.pop(),
    popTo: jest.fn(),
    refresh: jest.fn(),
    // A light box counts as the current scene, while `sceneBehindLightBox` still returns the last
    // entry of the array.
    currentScene: () => lightBox ?? scenes.at(-1),
    sceneBehindLightBox: () => scenes.at(-1),
  });
  return { scenes, opened };
}

// The openers first remove scenes that would lie in the way. For `ratingHomeService` with '1', the
// tracking map, the old rating, the order's tracking and its detail go in this order, from the top
// down to `home`, before the ticket list and the new rating open.
test.each<[SceneKey, string | undefined, SceneKey[], SceneKey[]]>([
  ['ordersGroup', undefined, ['home', 'mapsTrackingDelivery', 'ordersDetail'], ['home', 'ordersGroup']],
  ['digitalTicketGroup', undefined, ['home', 'mapsTrackingDelivery'], ['home', 'digitalTicketGroup']],
  [
    'digitalTicketTrackingDelivery',
    undefined,
    ['home', 'orderTrackingDelivery', 'mapsTrackingDelivery'],
    ['home', 'digitalTicketTrackingDelivery'],
  ],
  [
    'ratingHomeService',
    '1',
    ['home', 'ordersDetail', 'orderTrackingDelivery', 'ratingHomeService', 'mapsTrackingDelivery'],
    ['home', 'digitalTicketGroup', 'ratingGroupRatingHomeService'],
  ],
  ['ratingHomeService', '2', ['home'], ['home', 'ordersGroup', 'ratingGroupRatingHomeService']],
  ['ratingHomeService', '2', ['home', 'ratingHomeService'], ['home', 'ordersGroup', 'ratingGroupRatingHomeService']],
  ['rating', undefined, ['home', 'rating'], ['home', 'rating', 'shopHome', 'ratingGroup']],
  ['shopHome', undefined, ['ordersDetail'], ['ordersDetail', 'shopHome']],
  ['checkout', undefined, ['home'], ['home', 'cart']],
  ['brochure', undefined, ['home'], ['home', 'brochure']],
  ['app', undefined, ['checkout'], ['checkout', 'home']],
  ['drawer', undefined, ['checkout'], ['checkout', 'home']],
])(
  'for a customer, %s with the purchase type %p changes the scenes from %j to %j',
  (key, purchaseType, before, after) => {
    // The navigator changes its array in place, so the copy keeps the table's row intact.
    const { scenes } = show([...before]);
    logIn('token');
    routingViewPushNotification(key, '55', purchaseType);
    expect(scenes).toEqual(after);
  },
);

// Without an id, `getSceneWithoutId` replaces the key before the checks: `ratingHomeService`
// becomes `digitalTicket` for '1' and `orders` for '2'. `shopHome` needs no id and stays as it is.
test.each<[SceneKey, string | undefined, SceneKey]>([
  ['ordersGroup', undefined, 'orders'],
  ['digitalTicketTrackingDelivery', undefined, 'digitalTicket'],
  ['ratingHomeService', '1', 'digitalTicket'],
  ['ratingHomeService', '2', 'orders'],
  ['shopHome', undefined, 'shopHome'],
])('%s with the purchase type %p, but without an id, opens %s', (key, purchaseType, scene) => {
  const { scenes } = show(['home']);
  logIn('token');
  routingViewPushNotification(key, '', purchaseType);
  expect(scenes).toEqual(['home', scene]);
});

// A tracking scene leads to the login with the flag of its group, such as `openOrdersGroup` for
// `orderTrackingDelivery`. The last three scenes open without a login, and the anniversary gets
// its default title, as none is passed.
test.each<[SceneKey, SceneKey, object]>([
  ['shopHome', 'authScene', { openShopHome: true }],
  ['vemoTurn', 'authScene', { openVemoTurn: true }],
  ['digitalTicketTrackingDelivery', 'authScene', { openDigitalTicketGroup: true }],
  ['orderTrackingDelivery', 'authScene', { openOrdersGroup: true }],
  ['anniversaryContainer', 'anniversaryContainer', { title: 'Aniversario', type: 'interrupt' }],
  ['brochure', 'brochure', { type: 'interrupt' }],
  ['lightBoxTrackingDelivery', 'lightBoxTrackingDelivery', { type: 'interrupt' }],
])('for a guest, %s opens %s with %j', (key, scene, params) => {
  const { scenes, opened } = show(['home']);
  logIn('');
  routingViewPushNotification(key, '55');
  // The push routing doesn't pass `lastScene`: it is added on the way to the navigator.
  expect([scenes, opened]).toEqual([['home', scene], [{ ...params, lastScene: 'home' }]]);
});

test('a guest finds the shops under "More"', () => {
  const { scenes } = show(['home']);
  logIn('');
  // Guests need a login for `shopHome`, so the opener routes to `myAccountGroup` before the shop.
  routingViewPushNotification('shop');
  expect(scenes).toEqual(['home', 'myAccountGroup', 'shop']);
});

test.each<[SceneKey, SceneKey[]]>([
  ['rating', ['shopHome', 'ratingGroup']],
  ['alert', ['alert']],
])('for a guest, %s opens after the login', (key, after) => {
  const { scenes, opened } = show(['home']);
  logIn('');
  routingViewPushNotification(key, '55');
  expect(scenes).toEqual(['home', 'authScene']);
  // The token has to be there before `goOn` runs, so that the postponed opener meets a customer
  // who is logged in.
  logIn('token');
  (opened[0] as LoginParams).goOn?.();
  // Skips `home` and `authScene`, which are checked above.
  expect(scenes.slice(2)).toEqual(after);
});

// `constructor` is rejected because `isSceneKey` searches the values of `sceneKeys`; a lookup with
// `in` would also find inherited names. The first row shows that the visible scene is compared,
// not the light box above it.
test.each<[string, string, SceneKey[], SceneKey | undefined]>([
  ['a scene that is visible behind a light box', 'vemoTurn', ['vemoTurn'], 'lightBoxRGPD'],
  ['an unknown key', 'constructor', ['home'], undefined],
  ['an empty key', '', ['home'], undefined],
  ['the tab bar on the home', 'drawer', ['home'], undefined],
  ['a light box that needs data', 'lightBoxSelector', ['home'], undefined],
  ['a scene that needs parameters', 'myAccountVemoBPCardMovementsDetail', ['home'], undefined],
  ['a product page without a selected product', 'productDetail', ['home'], undefined],
  ['a recipe page without a selected recipe', 'recipesDetails', ['home'], undefined],
  ['the confirmation of a card that was not added', 'myAccountWalletAddCardSuccess', ['home'], undefined],
])('opens nothing for %s', (_, key, scenes, lightBox) => {
  const { opened } = show(scenes, lightBox);
  // For a guest, a login scene would show up in `opened` too, so the empty list proves that the
  // routing stops before it asks for a login.
  logIn('');
  routingViewPushNotification(key);
  expect(opened).toEqual([]);
});
