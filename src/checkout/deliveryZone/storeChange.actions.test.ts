import { Alert } from 'react-native';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { getShoppingPlace } from '@/account/session/place.rules';
import { setUserLogout } from '@/account/session/user.actions';
import { setShopContext, setUserAccessToken } from '@/account/session/user.state';
import { getHomesSuccess } from '@/catalog/home/home.state';
import { settings } from '@/platform/settings';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { buyAtShop, buyInZone, resolvePlaceConflict } from './storeChange.actions';

const SAVE_ZONE = 'POST customer/deliveryzone';
const SAVE_SHOP = 'PUT customer/extrainfo';
const READ = 'GET customer/extrainfo';
const CHECK = 'GET customer/cart/modifications';
const CART = 'GET cart';
const HOLD = 'GET timeslots/book';
const CONFIG = 'GET config/info';

const zone = (store_code: string, postcode = '35001'): DeliveryZone => ({
  id: `zone ${postcode}`,
  description: 'The port',
  store_code,
  pickup_shop_id: '101',
  postcode,
});
const shop: PickupShop = { id: 103, name: 'Telde', island_id: 1, store_code: 'new' };

/** Of the last question, or of another one, 0 stays and 1 goes. */
async function press(button: 0 | 1, question = -1) {
  jest.mocked(Alert.alert).mock.calls.at(question)?.[2]?.[button]?.onPress?.();
  await flushPromises();
}

const accountAt = (buying_for_postcode: string, store_code: string) =>
  [200, { accept_politics: true, buying_for_postcode, store_code, default_pickup_shop: '900' }] as const;
const saved = [200, { code: '0', message: 'new' }] as const;

function open({ token = '', store = '', postalCode = '' }, given: Answers = {}) {
  const answers: Record<string, Answers[string]> = { ...given };
  const app = openApp(answers);
  app.store.dispatch(setUserAccessToken(token));
  const before = { storeCodeId: 'old zone', storeDescription: '', shopCodeId: '', matched: true };
  app.store.dispatch(setShopContext({ ...before, storeCode: store, postalCode }));
  app.store.dispatch(getHomesSuccess({ homes: [{ position: 1, block_type: 'qr_user' }] }));
  const place = () => getShoppingPlace(app.store.getState());
  const buy = async (store_code: string, postalCode = '35001', end = () => {}) => {
    void app.store.dispatch(buyInZone(zone(store_code, postalCode), postalCode, end));
    await flushPromises();
  };
  const read = () => app.store.dispatch(apiGetCustomerExtraInfo(app.store.getState().UserReducer));
  return { ...app, answers, place, buy, read, homes: () => app.store.getState().HomeReducer.data.length };
}

beforeEach(() => jest.restoreAllMocks());

const customer = { token: 'token', store: 'old', postalCode: '38201' };
const guest = { store: 'old', postalCode: '38201' };

test.each([
  ['a newcomer', {}, 'new', false, [CONFIG]],
  ['a newcomer who gets the usual store', {}, settings.DEFAULT_STORE_CODE, false, []],
  ['a newcomer to whom the backend gave a store', { store: 'old' }, 'new', false, [CONFIG]],
  ['a guest', guest, 'new', true, [CONFIG]],
  ['a guest who stays in the store', guest, 'old', false, []],
  ['a customer', customer, 'new', true, [SAVE_ZONE, READ, CHECK, HOLD, CONFIG, CART]],
  ['a customer who stays in the store', customer, 'old', false, [SAVE_ZONE, READ]],
  ['a customer without a store', { token: 'token' }, 'new', false, [SAVE_ZONE, READ, CONFIG]],
])('%s (%j) moves to the store %j; asked first: %j; requests: %j', async (_, before, store, isAsked, requests) => {
  const { buy, names, told, place, homes } = open(before, { [SAVE_ZONE]: saved });
  const end = jest.fn();
  await buy(store, '35001', end);
  expect(told()).toHaveLength(isAsked ? 1 : 0);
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
  // Its prices are the old store's.
  expect(homes()).toBe(requests.includes(CONFIG) ? 0 : 1);
});

test('who stays keeps everything, also after a look at another app', async () => {
  const { buy, read, place, sent } = open(customer, { [READ]: accountAt('35200', 'elsewhere') });
  const before = place();
  const end = jest.fn();
  await buy('new', '35001', end);
  await read();
  await press(0);
  expect(place()).toEqual(before);
  expect(end).not.toHaveBeenCalled();
  expect(sent).toHaveLength(1);
});

describe('a place that the account does not get', () => {
  const refusal = [400, { code: '-1', message: 'Not now' }] as const;
  const choices: [string, save: string, (app: ReturnType<typeof open>) => unknown][] = [
    ['zone', SAVE_ZONE, ({ buy }) => buy('old')],
    ['shop', SAVE_SHOP, ({ store }) => store.dispatch(buyAtShop({ ...shop, store_code: 'old' }, '35328', () => {}))],
  ];
  const failures = [
    ['refuses it', refusal, 'Not now'],
    ['fails', [500], strings('error.server500')],
    ['is out of reach', undefined, strings('error.networkError')],
  ] as const;

  test.each(
    choices.flatMap(([kind, ...choice]) =>
      failures.map(([why, ...failure]) => [kind, why, ...choice, ...failure] as const),
    ),
  )(
    'a %s: the customer may try again, or go back, when the backend %s',
    async (_kind, _why, save, choose, answer, words) => {
      const app = open(customer, answer ? { [save]: answer } : {});
      const before = app.place();
      await choose(app);
      await flushPromises();
      expect(app.told().at(-1)).toBe(words);
      await press(1);
      expect(app.names().filter((name) => name === save)).toHaveLength(2);

      await press(0);
      expect(app.place()).toEqual(before);

      await choose(app);
      await flushPromises();
      app.answers[save] = saved;
      const count = app.told().length;
      await press(1);
      expect(app.place().postalCode).not.toBe(before.postalCode);
      expect(app.told()).toHaveLength(count);
    },
  );
});

test('who goes back does so in the account, too: without an answer it may have taken the new place', async () => {
  const app = open(customer);
  await app.buy('old');
  app.answers[SAVE_ZONE] = saved;
  await press(0);
  const [lost, kept] = app.sent.filter(({ name }) => name === SAVE_ZONE);
  expect(lost?.body).toMatchObject({ deliveryZone: { postcode: '35001' } });
  expect(kept?.body).toMatchObject({ deliveryZone: { id: 'old zone', postcode: '38201' } });
});

test.each([0, 1] as const)('the answer %d that comes after the customer has left moves nobody', async (answer) => {
  const app = open(customer);
  await app.buy('old');
  void app.store.dispatch(resolvePlaceConflict('Which one?'));
  app.store.dispatch(setUserLogout());
  app.store.dispatch(setUserAccessToken('hers'));
  app.store.dispatch(setShopContext({ ...app.place(), postalCode: '35200', storeCode: 'hers' }));
  await flushPromises();
  const [place, count] = [app.place(), app.names().filter((name) => name === SAVE_ZONE).length];
  await press(answer, 0);
  await press(answer, 1);
  expect(app.place()).toEqual(place);
  expect(app.names().filter((name) => name === SAVE_ZONE)).toHaveLength(count);
});

test('the next customer goes back to their own place, whatever the one before had begun', async () => {
  const app = open(customer);
  await app.buy('old');
  app.store.dispatch(setUserLogout());
  app.store.dispatch(setUserAccessToken('hers'));
  app.store.dispatch(setShopContext({ ...app.place(), postalCode: '35200' }));
  await app.buy('old', '35002');
  await press(0);
  expect(app.place().postalCode).toBe('35200');
});

test('the end of the session is all that is told of what failed with it', async () => {
  const app = open(customer, { [SAVE_ZONE]: [401], [READ]: [401] });
  for (const answer of [0, 1] as const) {
    void app.store.dispatch(resolvePlaceConflict('Which one?'));
    await press(answer);
  }
  await app.buy('old');
  expect(app.told()).toEqual(['Which one?', strings('login.sessionExpireMessage'), 'Which one?']);
  await press(0, 1);
});

test('changes go out one after the other, and the last one stays, whatever the account said meanwhile', async () => {
  const app = open(customer, { [READ]: accountAt('38201', 'old'), [SAVE_ZONE]: [400] });
  const answerRead = app.hold(READ);
  const reading = app.read();
  const answerFirst = app.hold(SAVE_ZONE);
  await app.buy('old', '35001');
  await app.buy('old', '35002');
  await app.buy('old', '35003');
  expect(app.names()).toEqual([READ, SAVE_ZONE]);

  answerRead();
  await reading;
  expect(app.place()).toMatchObject({ postalCode: '35003', storeCodeId: 'zone 35003', defaultPickupShop: '101' });
  Object.assign(app.answers, { [SAVE_ZONE]: saved, [READ]: accountAt('35003', 'old') });
  answerFirst();
  await flushPromises();
  expect(app.names()).toEqual([READ, SAVE_ZONE, SAVE_ZONE, READ]);
  expect(app.sent[2]?.body).toMatchObject({ deliveryZone: { id: 'zone 35003', postcode: '35003' } });
  expect(app.told()).toEqual([]);
  expect(app.place()).toMatchObject({ postalCode: '35003', storeCodeId: 'zone 35003' });
});

test('who is asked about a third place while the second gets lost can still go back to the first', async () => {
  const app = open(customer, { [SAVE_ZONE]: [400] });
  const first = app.place();
  const answer = app.hold(SAVE_ZONE);
  await app.buy('old', '35001');
  await app.buy('new', '35002');
  answer();
  await flushPromises();
  // One question at a time.
  expect(app.told()).toHaveLength(1);
  await press(0);
  expect(app.place().postalCode).toBe('35001');
  expect(app.told()).toHaveLength(2);
  await press(0);
  expect(app.place()).toEqual(first);
});

test('after two quick moves, the cart is compared with the store before the first one', async () => {
  const app = open(customer, { [SAVE_ZONE]: saved });
  const answer = app.hold(SAVE_ZONE);
  await app.buy('between', '35001');
  await press(1);
  await app.buy('new', '35002');
  await press(1);
  answer();
  await flushPromises();
  expect(app.names()).toEqual([SAVE_ZONE, SAVE_ZONE, READ, CHECK, HOLD, CONFIG, CART]);
  expect(app.store.getState().UserReducer.oldStoreCode).toBe('old');
});

test('a chosen shop is saved in the account without a word', async () => {
  const { store, place, sent, names, told } = open(customer, { [SAVE_SHOP]: [200, { code: '0' }] });
  void store.dispatch(buyAtShop(shop, '35328', () => {}));
  await press(1);
  expect(place()).toMatchObject({ shopCodeId: 103, storeCodeId: '', storeCode: 'new', matched: false });
  expect(place().defaultPickupShop).toBe(103);
  expect(names()).toEqual([SAVE_SHOP, READ, CHECK, HOLD, CONFIG, CART]);
  expect(sent[0]?.body).toMatchObject({
    customerInfo: { default_pickup_shop: 103, buying_for_postcode: '-', customer_island: '1' },
  });
  expect(told()).toHaveLength(1);
});

describe('the account buys for 35200, the app for 38201', () => {
  const QUESTION = 'Which one?';

  test('who stays saves the place that the question named, also after a look at another app', async () => {
    const app = open(customer, { [READ]: accountAt('35200', 'east'), [SAVE_ZONE]: [500] });
    void app.store.dispatch(resolvePlaceConflict(QUESTION));
    await app.read();
    await press(0);
    expect(app.told().at(-1)).toMatch(/something has not gone as expected.*\n\nWhich one/s);

    Object.assign(app.answers, { [SAVE_ZONE]: saved, [READ]: accountAt('38201', 'old') });
    await press(0);
    expect(app.sent.at(-2)?.body).toMatchObject({
      deliveryZone: { id: 'old zone', store_code: 'old', postcode: '38201' },
    });
    expect(app.place()).toMatchObject({ postalCode: '38201', storeCode: 'old', storeCodeId: 'old zone' });
  });

  test('who changes takes the whole place of the account, and is asked again when it could not be read', async () => {
    const app = open(customer);
    void app.store.dispatch(resolvePlaceConflict(QUESTION));
    await press(1);
    expect(app.told().at(-1)).toMatch(/connection.*\n\nWhich one/s);
    app.answers[READ] = accountAt('35200', 'east');
    await press(1);
    expect(app.place()).toMatchObject({
      postalCode: '35200',
      storeCode: 'east',
      storeCodeId: '',
      defaultPickupShop: '900',
    });
  });

  test('of a place that came from another account the zone is looked up before it is saved', async () => {
    const zones = { matched: true, delivery_zones: [zone('old', '38201')] };
    const app = open(customer, { 'GET config/deliveryzone': [200, zones], [SAVE_ZONE]: saved });
    app.store.dispatch(setShopContext({ ...app.place(), storeCodeId: '' }));
    void app.store.dispatch(resolvePlaceConflict(QUESTION));
    await press(0);
    expect(app.sent[1]?.body).toMatchObject({ deliveryZone: { id: 'zone 38201', postcode: '38201' } });
  });
});

test('who leaves the restricted delivery mode by choosing a place has no other postal code in the account', async () => {
  const { store, buy, place, sent } = open(customer, { [SAVE_ZONE]: saved, [SAVE_SHOP]: saved });
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: '35010' }));
  await buy('old');
  expect(place().corrivelaRealPostcode).toBe('');
  const change = sent.find(({ name }) => name === SAVE_SHOP)?.body;
  expect(change).toMatchObject({ customerInfo: { corrivela_real_postcode: '-' } });
});
