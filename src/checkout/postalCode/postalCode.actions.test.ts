import { setShoppingPlace } from '@/account/session/place.actions';
import { getPlaceInStore } from '@/account/session/place.rules';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import type { SceneKey } from '@/app/router/sceneKeys';
import { chooseShop, lookUpPostalCode, offerPickupShops, setTypedPostalCode } from './postalCode.actions';

afterEach(() => jest.restoreAllMocks());

const adeje = { id: 202, name: 'Adeje', island_id: 2, store_code: 'velmarket_tf' };
const withoutDelivery = { 'GET config/deliveryzone': [200, { matched: false, shops: [adeje] }] } as const;

test.each<[string, matched: boolean, shop: string, scene: SceneKey, opened: SceneKey[]]>([
  ['neither a zone nor a shop', false, '', 'home', ['lightBoxShops']],
  ['neither a zone nor a shop, but is typing an address', false, '', 'addressRegister', []],
  ['a zone', true, '', 'home', []],
  ['a shop', false, '202', 'home', []],
])('a customer who has %s', async (_, matched, defaultPickupShop, scene, keys) => {
  const { store, opened } = createTestApp(withoutDelivery, scene);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setShoppingPlace({ ...getPlaceInStore('38489', 'velmarket_gc'), matched, defaultPickupShop }));
  await store.dispatch(offerPickupShops());
  expect(opened.map(([key]) => key)).toEqual(keys);
});

test('the shop chosen for one postal code is deselected for the next one', async () => {
  const { store } = createTestApp(withoutDelivery);
  store.dispatch(setTypedPostalCode('38489'));
  await store.dispatch(lookUpPostalCode());
  store.dispatch(chooseShop(202));
  expect(store.getState().PostalCodeReducer.shop).toEqual(adeje);
  store.dispatch(setTypedPostalCode('35368'));
  await store.dispatch(lookUpPostalCode());
  expect(store.getState().PostalCodeReducer).toMatchObject({ shop: null, shopSelected: 0, idIslandSelect: '' });
});
