import { Alert } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { getShoppingPlace } from '@/account/session/place.rules';
import { setUserLogout } from '@/account/session/user.actions';
import { setStoreSelection, setUserAccessToken } from '@/account/session/user.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { getHomesSuccess } from '@/catalog/home/home.state';
import { settings } from '@/platform/settings';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { settlePlace } from './settlePlace.actions';
import { confirmStoreChange, switchToPickupShop, switchToDeliveryZone } from './storeChange.actions';

const SAVE_ZONE = 'POST customer/deliveryzone';
const SAVE_SHOP = 'PUT customer/extrainfo';
const ACCOUNT = 'GET customer/extrainfo';
const CHECK = 'GET customer/cart/modifications';
const CART = 'GET cart';
const RESERVATION = 'GET timeslots/book';
const CONFIG = 'GET config/info';

const zone = (store_code: string, postcode = '35001'): DeliveryZone => ({
  id: `zone ${postcode}`,
  description: 'The port',
  store_code,
  pickup_shop_id: '101',
  postcode,
});
const shop: PickupShop = { id: 103, name: 'Telde', island_id: 1, store_code: 'new' };

/**
 * Presses a button of the last dialog, or of the dialog with the index `question`. Of two buttons, 0 cancels and 1
 * accepts.
 */
async function press(button: 0 | 1, question = -1) {
  jest.mocked(Alert.alert).mock.calls.at(question)?.[2]?.[button]?.onPress?.();
  await flushPromises();
}

const accountAt = (buying_for_postcode: string, store_code: string) =>
  [200, { accept_politics: true, buying_for_postcode, store_code, default_pickup_shop: '900' }] as const;
const saved = [200, { code: '0', message: 'new' }] as const;

function open({ token = '', store = '', postalCode = '' }, given: FakeResponses = {}) {
  const responses: Record<string, FakeResponse> = { ...given };
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken(token));
  const before = { storeCodeId: 'old zone', storeDescription: '', shopCodeId: '', matched: true };
  app.store.dispatch(setStoreSelection({ ...before, storeCode: store, postalCode }));
  app.store.dispatch(getHomesSuccess({ homes: [{ position: 1, block_type: 'qr_user' }] }));
  const place = () => getShoppingPlace(app.store.getState());
  const buy = async (store_code: string, postalCode = '35001', end = () => {}) => {
    void app.store.dispatch(switchToDeliveryZone(zone(store_code, postalCode), postalCode, end));
    await flushPromises();
  };
  const read = () => app.store.dispatch(apiGetCustomerExtraInfo(app.store.getState().UserReducer));
  return { ...app, responses, place, buy, read, homes: () => app.store.getState().HomeReducer.data.length };
}

beforeEach(() => jest.restoreAllMocks());

const customer = { token: 'token', store: 'old', postalCode: '38201' };
const guest = { store: 'old', postalCode: '38201' };

test.each([
  ['a new user', {}, 'new', false, [CONFIG]],
  ['a new user with the default store', {}, settings.DEFAULT_STORE_CODE, false, []],
  ['a new user whose store came from the backend', { store: 'old' }, 'new', false, [CONFIG]],
  ['a guest', guest, 'new', true, [CONFIG]],
  ['a guest who stays in the store', guest, 'old', false, []],
  ['a customer', customer, 'new', true, [SAVE_ZONE, ACCOUNT, CHECK, RESERVATION, CONFIG, CART]],
  ['a customer who stays in the store', customer, 'old', false, [SAVE_ZONE, ACCOUNT]],
  ['a customer without a store', { token: 'token' }, 'new', false, [SAVE_ZONE, ACCOUNT, CONFIG]],
])(
  '%s (%j) selects a zone of the store %j; with confirmation: %j; requests: %j',
  async (_, before, store, isAsked, requests) => {
    const { buy, names, dialogs, place, homes } = open(before, { [SAVE_ZONE]: saved });
    const end = jest.fn();
    await buy(store, '35001', end);
    expect(dialogs()).toHaveLength(isAsked ? 1 : 0);
    if (isAsked) {
      expect(end).not.toHaveBeenCalled();
      await press(1);
    }
    expect(end).toHaveBeenCalledTimes(1);
    expect(place()).toMatchObject({
      storeCode: store,
      storeCodeId: 'zone 35001',
      postalCode: '35001',
      defaultPickupShop: '101',
    });
    expect(names()).toEqual(requests);
    // A change of the store clears the loaded home, because it has the old store's prices.
    expect(homes()).toBe(requests.includes(CONFIG) ? 0 : 1);
  },
);

test('canceling the change keeps the place, even if the account was fetched meanwhile', async () => {
  const { buy, read, place, sent } = open(customer, { [ACCOUNT]: accountAt('35200', 'elsewhere') });
  const before = place();
  const end = jest.fn();
  await buy('new', '35001', end);
  await read();
  await press(0);
  expect(place()).toEqual(before);
  expect(end).not.toHaveBeenCalled();
  expect(sent).toHaveLength(1);
});

describe("a place that can't be saved in the account", () => {
  const refusal = [400, { code: '-1', message: 'Not now' }] as const;
  const choices: [string, save: string, (app: ReturnType<typeof open>) => unknown][] = [
    ['zone', SAVE_ZONE, ({ buy }) => buy('old')],
    [
      'shop',
      SAVE_SHOP,
      ({ store }) => store.dispatch(switchToPickupShop({ ...shop, store_code: 'old' }, '35328', () => {})),
    ],
  ];
  const failures = [
    ['refuses it', refusal, 'Not now'],
    ['fails', [500], strings('error.server500')],
    ["can't be reached", undefined, strings('error.networkError')],
  ] as const;

  test.each(
    choices.flatMap(([kind, ...choice]) =>
      failures.map(([why, ...failure]) => [kind, why, ...choice, ...failure] as const),
    ),
  )('%s: the customer can retry or go back if the backend %s', async (_kind, _why, save, choose, response, message) => {
    const app = open(customer, response ? { [save]: response } : {});
    const before = app.place();
    await choose(app);
    await flushPromises();
    expect(app.dialogs().at(-1)).toBe(message);
    await press(1);
    expect(app.names().filter((name) => name === save)).toHaveLength(2);

    await press(0);
    expect(app.place()).toEqual(before);

    await choose(app);
    await flushPromises();
    app.responses[save] = saved;
    const count = app.dialogs().length;
    await press(1);
    expect(app.place().postalCode).not.toBe(before.postalCode);
    expect(app.dialogs()).toHaveLength(count);
  });
});

test('going back also restores the account: the backend may have saved the change despite a network error', async () => {
  const app = open(customer);
  await app.buy('old');
  app.responses[SAVE_ZONE] = saved;
  await press(0);
  const [lost, kept] = app.sent.filter(({ name }) => name === SAVE_ZONE);
  expect(lost?.body).toMatchObject({ deliveryZone: { postcode: '35001' } });
  expect(kept?.body).toMatchObject({ deliveryZone: { id: 'old zone', postcode: '38201' } });
});

test("going back offline: a refetch doesn't bring the rejected place back, and the account is restored later", async () => {
  jest.useFakeTimers({ advanceTimers: true });
  const app = open(customer);
  await app.buy('old');
  app.responses[ACCOUNT] = accountAt('35001', 'old');
  await press(0);
  await app.read();
  expect(app.place().postalCode).toBe('38201');
  Object.assign(app.responses, { [SAVE_ZONE]: saved, [ACCOUNT]: accountAt('38201', 'old') });
  await jest.advanceTimersByTimeAsync(12_500);
  expect(app.sent.at(-2)?.body).toMatchObject({ deliveryZone: { postcode: '38201' } });
  expect(app.store.getState().UserExtraInfoReducer.placeChange).toBeUndefined();
  jest.useRealTimers();
});

test('declining another store in the checkout still restores the account after going back offline', async () => {
  const app = open(customer);
  await app.buy('old');
  await press(0);
  Object.assign(app.responses, { [SAVE_ZONE]: saved, [ACCOUNT]: accountAt('38201', 'old') });
  const question = app.store.dispatch(confirmStoreChange('Another store must send the order.'));
  await press(0);
  expect(await question).toBe(false);
  expect(app.sent.at(-2)?.body).toMatchObject({ deliveryZone: { postcode: '38201' } });
});

test.each([0, 1] as const)(
  'button %d of an open dialog changes nothing after the customer has logged out',
  async (button) => {
    const app = open(customer);
    await app.buy('old');
    void app.store.dispatch(settlePlace('Which one?'));
    app.store.dispatch(setUserLogout());
    app.store.dispatch(setUserAccessToken('hers'));
    app.store.dispatch(setStoreSelection({ ...app.place(), postalCode: '35200', storeCode: 'hers' }));
    await flushPromises();
    const [place, count] = [app.place(), app.names().filter((name) => name === SAVE_ZONE).length];
    await press(button, 0);
    await press(button, 1);
    expect(app.place()).toEqual(place);
    expect(app.names().filter((name) => name === SAVE_ZONE)).toHaveLength(count);
  },
);

test.each([
  ['38001', 'old', Step.THREE],
  ['35200', 'new', Step.ONE],
])('if another phone moves to %s, in the store "%s", the open summary leads to step %d', async (code, store, step) => {
  const app = open(customer, { [ACCOUNT]: accountAt(code, store) });
  app.store.dispatch(setCheckoutStep(Step.THREE));
  await app.read();
  expect(app.store.getState().CheckoutReducer.checkoutStep).toBe(step);
});

test("after another login, going back returns to the new customer's place", async () => {
  const app = open(customer);
  await app.buy('old');
  app.store.dispatch(setUserLogout());
  app.store.dispatch(setUserAccessToken('hers'));
  app.store.dispatch(setStoreSelection({ ...app.place(), postalCode: '35200' }));
  await app.buy('old', '35002');
  await press(0);
  expect(app.place().postalCode).toBe('35200');
});

test('shows only that the session has expired, not the failures that it caused', async () => {
  const app = open(customer, { [SAVE_ZONE]: [401], [ACCOUNT]: [401] });
  for (const button of [0, 1] as const) {
    void app.store.dispatch(settlePlace('Which one?'));
    await press(button);
  }
  await app.buy('old');
  expect(app.dialogs()).toEqual(['Which one?', strings('login.sessionExpireMessage'), 'Which one?']);
  await press(0, 1);
});

test("sends only the latest of several queued changes, and ignores stale responses with the account's place", async () => {
  const app = open(customer, { [ACCOUNT]: accountAt('38201', 'old'), [SAVE_ZONE]: [400] });
  const respondAccount = app.hold(ACCOUNT);
  const reading = app.read();
  const respondFirst = app.hold(SAVE_ZONE);
  await app.buy('old', '35001');
  await app.buy('old', '35002');
  await app.buy('old', '35003');
  expect(app.names()).toEqual([ACCOUNT, SAVE_ZONE]);

  respondAccount();
  await reading;
  expect(app.place()).toMatchObject({ postalCode: '35003', storeCodeId: 'zone 35003', defaultPickupShop: '101' });
  Object.assign(app.responses, { [SAVE_ZONE]: saved, [ACCOUNT]: accountAt('35003', 'old') });
  respondFirst();
  await flushPromises();
  expect(app.names()).toEqual([ACCOUNT, SAVE_ZONE, SAVE_ZONE, ACCOUNT]);
  expect(app.sent[2]?.body).toMatchObject({ deliveryZone: { id: 'zone 35003', postcode: '35003' } });
  expect(app.dialogs()).toEqual([]);
  expect(app.place()).toMatchObject({ postalCode: '35003', storeCodeId: 'zone 35003' });
});

test('the customer can still return to the first place if saving the second one fails while a third is offered', async () => {
  const app = open(customer, { [SAVE_ZONE]: [400] });
  const first = app.place();
  const respond = app.hold(SAVE_ZONE);
  await app.buy('old', '35001');
  await app.buy('new', '35002');
  respond();
  await flushPromises();
  // The failure isn't shown while the app asks about the third place.
  expect(app.dialogs()).toHaveLength(1);
  await press(0);
  expect(app.place().postalCode).toBe('35001');
  expect(app.dialogs()).toHaveLength(2);
  await press(0);
  expect(app.place()).toEqual(first);
});

test('after two quick changes, the cart is compared with the store before the first one', async () => {
  const app = open(customer, { [SAVE_ZONE]: saved });
  const respond = app.hold(SAVE_ZONE);
  await app.buy('between', '35001');
  await press(1);
  await app.buy('new', '35002');
  await press(1);
  respond();
  await flushPromises();
  expect(app.names()).toEqual([SAVE_ZONE, SAVE_ZONE, ACCOUNT, CHECK, RESERVATION, CONFIG, CART]);
  expect(app.store.getState().UserReducer.oldStoreCode).toBe('old');
});

test('saves a selected shop in the account after the confirmation, without another dialog', async () => {
  const { store, place, sent, names, dialogs } = open(customer, { [SAVE_SHOP]: [200, { code: '0' }] });
  void store.dispatch(switchToPickupShop(shop, '35328', () => {}));
  await press(1);
  expect(place()).toMatchObject({ shopCodeId: 103, storeCodeId: '', storeCode: 'new', matched: false });
  expect(place().defaultPickupShop).toBe(103);
  expect(names()).toEqual([SAVE_SHOP, ACCOUNT, CHECK, RESERVATION, CONFIG, CART]);
  expect(sent[0]?.body).toMatchObject({
    customerInfo: { default_pickup_shop: 103, buying_for_postcode: '-', customer_island: '1' },
  });
  expect(dialogs()).toHaveLength(1);
});

describe('if the account has the postal code 35200, and the app 38201,', () => {
  const QUESTION = 'Which one?';

  test("canceling saves the app's place in the account, even if the account was fetched meanwhile", async () => {
    const app = open(customer, { [ACCOUNT]: accountAt('35200', 'east'), [SAVE_ZONE]: [500] });
    void app.store.dispatch(settlePlace(QUESTION));
    await app.read();
    await press(0);
    expect(app.dialogs().at(-1)).toMatch(/something has not gone as expected.*\n\nWhich one/s);

    Object.assign(app.responses, { [SAVE_ZONE]: saved, [ACCOUNT]: accountAt('38201', 'old') });
    await press(0);
    expect(app.sent.at(-2)?.body).toMatchObject({
      deliveryZone: { id: 'old zone', store_code: 'old', postcode: '38201' },
    });
    expect(app.place()).toMatchObject({ postalCode: '38201', storeCode: 'old', storeCodeId: 'old zone' });
  });

  test("accepting uses the account's place, and asks again if it can't be fetched", async () => {
    const app = open(customer);
    void app.store.dispatch(settlePlace(QUESTION));
    await press(1);
    expect(app.dialogs().at(-1)).toMatch(/connection.*\n\nWhich one/s);
    app.responses[ACCOUNT] = accountAt('35200', 'east');
    await press(1);
    expect(app.place()).toMatchObject({
      postalCode: '35200',
      storeCode: 'east',
      storeCodeId: '',
      defaultPickupShop: '900',
    });
  });

  test('fetches the missing delivery zone of a place before saving the place', async () => {
    const zones = { matched: true, delivery_zones: [zone('old', '38201')] };
    const responses = { [ACCOUNT]: accountAt('35200', 'east'), 'GET config/deliveryzone': [200, zones] } as const;
    const app = open(customer, { ...responses, [SAVE_ZONE]: saved });
    app.store.dispatch(setStoreSelection({ ...app.place(), storeCodeId: '' }));
    void app.store.dispatch(settlePlace(QUESTION));
    await press(0);
    const change = app.sent.find(({ name }) => name === SAVE_ZONE)?.body;
    expect(change).toMatchObject({ deliveryZone: { id: 'zone 38201', postcode: '38201' } });
  });
});

test('selecting a place ends the restricted delivery mode, also in the account', async () => {
  const { store, buy, place, sent } = open(customer, { [SAVE_ZONE]: saved, [SAVE_SHOP]: saved });
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: '35010' }));
  await buy('old');
  expect(place().corrivelaRealPostcode).toBe('');
  const change = sent.find(({ name }) => name === SAVE_SHOP)?.body;
  expect(change).toMatchObject({ customerInfo: { corrivela_real_postcode: '-' } });
});
