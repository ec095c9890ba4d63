import { Alert } from 'react-native';
import { type Answers, openApp, settle } from '@/api/backend.fake';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { settings } from '@/platform/settings';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { buyAtShop, buyInZone } from './storeChange.actions';

const SAVE_ZONE = 'POST customer/deliveryzone';
const SAVE_SHOP = 'PUT customer/extrainfo';
const CHECK = 'GET customer/cart/modifications';
const CONFIG = 'GET config/info';

const zone = (store_code: string): DeliveryZone => ({
  id: '7',
  description: 'The port',
  store_code,
  pickup_shop_id: '101',
  postcode: '35001',
});
const shop: PickupShop = { id: 103, name: 'Telde', island_id: 1, store_code: 'new' };

/** Of the question, 0 stays and 1 goes. */
const press = (button: 0 | 1) => jest.mocked(Alert.alert).mock.lastCall?.[2]?.[button]?.onPress?.();

function open({ token = '', store = '', postalCode = '' }, answers: Answers = {}) {
  const app = openApp(answers);
  app.store.dispatch(setUserAccessToken(token));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
  app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  return { ...app, user: () => app.store.getState().UserReducer };
}

afterEach(() => jest.restoreAllMocks());

const customer = { token: 'token', store: 'old', postalCode: '38201' };
const guest = { store: 'old', postalCode: '38201' };

test.each([
  ['a newcomer', {}, 'new', false, [CONFIG]],
  ['a newcomer who gets the usual store', {}, settings.DEFAULT_STORE_CODE, false, []],
  ['a newcomer to whom the backend gave a store', { store: 'old' }, 'new', false, [CONFIG]],
  ['a guest', guest, 'new', true, [CONFIG]],
  ['a guest who stays in the store', guest, 'old', false, []],
  ['a customer', customer, 'new', true, [SAVE_ZONE, CHECK, CONFIG]],
  ['a customer who stays in the store', customer, 'old', false, [SAVE_ZONE]],
  ['a customer without a store', { token: 'token' }, 'new', false, [SAVE_ZONE, CONFIG]],
])('%s (%j) moves to the store %j; asked first: %j; requests: %j', async (_, before, store, isAsked, requests) => {
  const { store: app, names, told, user } = open(before);
  const end = jest.fn();
  app.dispatch(buyInZone(zone(store), '35001', end));
  expect(told()).toHaveLength(isAsked ? 1 : 0);
  if (isAsked) {
    expect(end).not.toHaveBeenCalled();
    press(1);
  }
  expect(end).toHaveBeenCalledTimes(1);
  expect(user()).toMatchObject({ storeCode: store, storeCodeId: '7', postalCode: '35001', matched: true });
  await settle();
  expect(names()).toEqual(requests);
});

test.each<[string, Answers]>([
  ['refuses it', { [SAVE_ZONE]: [400, { code: '-1', message: 'Not now' }] }],
  ['is out of reach', {}],
])('the customer hears of a zone that the account did not get because the backend %s', async (_, answers) => {
  const { store, told } = open({ ...customer, store: 'new' }, answers);
  store.dispatch(buyInZone(zone('new'), '35001', () => {}));
  await settle();
  expect(told()).toHaveLength(1);
});

test('who stays keeps everything', () => {
  const { store, user, sent } = open(customer);
  const before = user();
  const end = jest.fn();
  store.dispatch(buyInZone(zone('new'), '35001', end));
  press(0);
  expect(user()).toBe(before);
  expect(end).not.toHaveBeenCalled();
  expect(sent).toEqual([]);
});

test('the new store code never stands beside another old one than that of the store just left', async () => {
  const { store, user } = open(customer);
  const seen: string[] = [];
  store.subscribe(() => void (user().storeCode === 'new' && seen.push(user().oldStoreCode)));
  store.dispatch(buyInZone(zone('new'), '35001', () => {}));
  press(1);
  await settle();
  expect(new Set(seen)).toEqual(new Set(['old']));
});

test('a chosen shop is saved in the account without a word', async () => {
  const { store, user, sent, names, told } = open(customer, { [SAVE_SHOP]: [200, { code: '0' }] });
  store.dispatch(buyAtShop(shop, '35328', () => {}));
  press(1);
  await settle();
  expect(user()).toMatchObject({ shopCodeId: '103', storeCodeId: '', storeCode: 'new', matched: false });
  expect(store.getState().UserExtraInfoReducer.defaultPickupShop).toBe('103');
  expect(names()).toEqual([SAVE_SHOP, CHECK, CONFIG]);
  expect(sent[0]?.body).toMatchObject({
    customerInfo: { default_pickup_shop: '103', buying_for_postcode: '-', customer_island: '1' },
  });
  expect(told()).toHaveLength(1);
});
