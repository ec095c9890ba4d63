import type { LoginParams } from '@/account/scenes';
import { setNavigator } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { routingViewPushNotification } from './pushRouting';

/** Plays a router that shows the last of the scenes, beneath a light box if there is one. */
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
    currentScene: () => lightBox ?? scenes.at(-1),
    sceneBeneath: () => scenes.at(-1),
  });
  return { scenes, opened };
}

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
])('for a customer, %s with the purchase type %p over %j leads to %j', (key, purchaseType, before, after) => {
  const { scenes } = show([...before]);
  routingViewPushNotification(key, '55', purchaseType, 'token')?.();
  expect(scenes).toEqual(after);
});

test.each<[SceneKey, SceneKey, object]>([
  ['shopHome', 'authScene', { openShopHome: true }],
  ['vemoTurn', 'authScene', { openVemoTurn: true }],
  ['digitalTicketTrackingDelivery', 'authScene', { openDigitalTicketGroup: true }],
  ['orderTrackingDelivery', 'authScene', { openOrdersGroup: true }],
  ['anniversaryContainer', 'anniversaryContainer', { title: 'Aniversario' }],
  ['brochure', 'brochure', {}],
  ['lightBoxTrackingDelivery', 'lightBoxTrackingDelivery', {}],
])('a guest who is sent to %s sees %s with %j', (key, scene, params) => {
  const { scenes, opened } = show(['home']);
  routingViewPushNotification(key, '55', undefined, '')?.();
  expect([scenes, opened]).toEqual([['home', scene], [{ ...params, lastScene: 'home' }]]);
});

test.each<[SceneKey, SceneKey[]]>([
  ['rating', ['shopHome', 'ratingGroup']],
  ['alert', ['alert']],
])('a guest who is sent to %s gets there after the login', (key, after) => {
  const { scenes, opened } = show(['home']);
  routingViewPushNotification(key, '55', undefined, '')?.();
  expect(scenes).toEqual(['home', 'authScene']);
  (opened[0] as LoginParams).goOn?.();
  expect(scenes.slice(2)).toEqual(after);
});

test.each<[string, string, SceneKey[], SceneKey | undefined]>([
  ['a scene that is shown beneath a light box', 'vemoTurn', ['vemoTurn'], 'lightBoxRGPD'],
  ['a guest who is logging in', 'ordersGroup', ['login'], undefined],
  ['a guest who registers', 'ordersGroup', ['register'], undefined],
  ['a name that no scene has', 'constructor', ['home'], undefined],
  ['no name', '', ['home'], undefined],
  ['a light box, which its name alone cannot fill', 'lightBoxSelector', ['home'], undefined],
  ['a scene that its name alone cannot fill', 'myAccountVemoBPCardMovementsDetail', ['home'], undefined],
  ['a product that nobody has chosen', 'productDetail', ['home'], undefined],
  ['a recipe that nobody has chosen', 'recipesDetails', ['home'], undefined],
  ['a card that was not added', 'myAccountWalletAddCardSuccess', ['home'], undefined],
])('nothing opens for %s', (_, key, scenes, lightBox) => {
  show(scenes, lightBox);
  expect(routingViewPushNotification(key, undefined, undefined, '')).toBeUndefined();
});
