/*
 * Runs the sale's actions on a test store with faked backend responses, from choosing an island to
 * leaving the sale. `open` stores the configuration and the user's place, and returns helpers that
 * enter the sale, leave it, and read the place as one array, so that tests can compare it between
 * steps. Tests with an access token also check the body of the request that saves the place in the
 * account. Each test creates its own app, so no state passes from one to the next.
 */
import { Alert } from 'react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { exitOfCorrivela } from '@/checkout/corrivela/corrivelaMode.actions';
import { type BlackFridayShop, setBlackFridayState } from './blackFriday.state';
import { chooseIsland, enterInBlackFriday, fetchSaleOptions, validateFormBlackFriday } from './blackFriday.actions';

/**
 * The shop's own `postcode` (38660) differs from its `black_friday_postcode` (35998), so the tests
 * can tell which one ends up in the user's state and which one in the account.
 */
const shop = (id: string, city: string): BlackFridayShop => ({
  id,
  name: `Shop ${id}`,
  city,
  postcode: '38660',
  store_code: 'sale',
  pickup_shop_id: `pickup ${id}`,
  black_friday_postcode: '35998',
});

/**
 * The island's id is a number here, yet `chooseIsland('4')` has to find it: parsing turns it into
 * text. Shop 2 is in `zeta`, in lower case, and must not be listed for `Zeta`, since city names
 * are compared exactly.
 */
const choice: FakeResponses = {
  'GET blackfriday/islands': [200, { shop_islands: [{ id: 4, label: 'Tenerife', cities: ['Zeta', 'Ávila', 'Alba'] }] }],
  'GET blackfriday/shops': [200, { shops: [shop('1', 'Zeta'), shop('2', 'zeta'), shop('3', 'Zeta')] }],
};

/**
 * The second guest case starts at `corrivela_postcode`, where the current postal code isn't the
 * customer's own.
 */
const config = { blackfriday_exit_msg: 'Leave?', corrivela_postcode: '35999', corrivela_exit_postcode: '35002' };

/**
 * Puts the user in the store `usual`. `postalCode` is stored as it is, so a test can also pass an
 * empty text or a shop's name.
 */
function open(postalCode: string, responses: FakeResponses = {}) {
  const app = createTestApp(responses);
  app.store.dispatch(getGlobalConfigSuccess(config));
  app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'usual' }));
  const enter = async () => {
    // `enterInBlackFriday` returns early unless the selected shop has a `store_code`.
    app.store.dispatch(setBlackFridayState({ prop: 'shopSelect', value: shop('1', 'Zeta') }));
    app.store.dispatch(enterInBlackFriday());
    // The action gives back no promise to await, so its pending work has to finish here before a
    // test reads the place.
    await flushPromises();
  };
  const leave = async () => {
    await app.store.dispatch(exitOfCorrivela());
    // Confirms with the second button of the last alert. If there was no alert, the optional chain
    // ends without pressing anything.
    jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
    await flushPromises();
  };
  // In this order: current postal code, current store, the customer's own postal code kept during
  // the sale, and whether the sale's store is on.
  const where = () => {
    const { AppReducer, UserExtraInfoReducer: info, UserReducer: user } = app.store.getState();
    return [user.postalCode, user.storeCode, info.corrivelaRealPostcode, AppReducer.blackFridayStore];
  };
  return { ...app, enter, leave, where };
}

/**
 * Assigns a postal code to the store `usual`, to which the guests return.
 */
const zoneOf = (postcode: string): FakeResponses => ({
  'GET config/deliveryzone': [
    200,
    { matched: true, delivery_zones: [{ id: '7', store_code: 'usual', postcode, pickup_shop_id: '101' }] },
  ],
});

afterEach(() => jest.restoreAllMocks());

test('lists the shops after an island and a city have been chosen', async () => {
  const { store, opened } = open('', choice);
  await store.dispatch(fetchSaleOptions());
  const state = () => store.getState().BlackFridayReducer;

  // Nothing has been chosen yet, so both pickers are reported and no page opens.
  store.dispatch(validateFormBlackFriday());
  expect(state().error).toMatchObject([{ key: 'idIslandSelect' }, { key: 'idCitySelect' }]);
  expect(opened).toEqual([]);

  store.dispatch(chooseIsland('4'));
  // The values keep the backend's order, counted from 1, while the rows are sorted by character
  // code. Ávila is second in the answer and keeps 2, but comes last because the code of `Á` is
  // higher than that of `Z`.
  expect(state().dataBlackFridayCities.map(({ value, label }) => [value, label])).toEqual([
    ['', 'Select a Location'],
    [3, 'Alba'],
    [1, 'Zeta'],
    [2, 'Ávila'],
  ]);
  // City 1 leads back to position 0 in the island's list, Zeta, and so to shops 1 and 3.
  store.dispatch(setBlackFridayState({ prop: 'idCitySelect', value: 1 }));
  store.dispatch(validateFormBlackFriday());
  expect(state().error).toBe('');
  expect(state().dataBlackFridayShopFilter.map(({ id }) => id)).toEqual(['1', '3']);
  expect(opened.map(([key]) => key)).toEqual(['blackFridayListShop']);

  // Choosing an island resets the city, even if it's the same island again.
  store.dispatch(chooseIsland('4'));
  expect(state().idCitySelect).toBe('');
});

test.each([
  ['where they live', '38201', ''],
  ['where they live, also from express delivery', '35999', '38201'],
])('a guest enters the sale, and returns to %s', async (_, postalCode, real) => {
  // Both cases have 38201 as the customer's own postal code: the first as the current one, the
  // second in `corrivelaRealPostcode`. So the place in the sale must be the same.
  const { store, enter, leave, where, names } = open(postalCode, zoneOf('38201'));
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: real }));
  await enter();
  expect(where()).toEqual(['38660', 'sale', '38201', true]);
  // A guest has no account in which the place could be saved.
  expect(names()).toEqual(['GET config/info']);
  await leave();
  // `false`: the sale's theme is off, although the configuration can't be fetched.
  expect(where()).toEqual(['38201', 'usual', '', false]);
});

test("saves the shop and postal code of the sale in the account, and keeps the customer's own postal code after a logout", async () => {
  const { store, enter, where, sent } = open('38201', { 'PUT customer/extrainfo': [200, { code: '0' }] });
  store.dispatch(setUserAccessToken('token'));
  await enter();
  // The account gets 35998, the shop's `black_friday_postcode`, whereas the state holds the shop's
  // own 38660.
  expect(sent.find(({ name }) => name === 'PUT customer/extrainfo')?.body).toMatchObject({
    customerInfo: { default_pickup_shop: 'pickup 1', buying_for_postcode: '35998', corrivela_real_postcode: '38201' },
  });
  store.dispatch(setUserLogout());
  expect(where()).toEqual(['38660', 'sale', '38201', true]);
});

test('customers stay in the sale if the shop has no postal code that the account could save', async () => {
  // The account still names the usual store and 38201. Neither may replace the sale's place on the
  // device.
  const { store, where, sent } = open('38201', {
    'GET customer/extrainfo': [200, { buying_for_postcode: '38201', store_code: 'usual' }],
    'PUT customer/extrainfo': [200, { code: '0' }],
  });
  store.dispatch(setUserAccessToken('token'));
  // Comes after the spread, so it overrides the 35998 that `shop` sets.
  const value = { ...shop('1', 'Zeta'), black_friday_postcode: undefined };
  store.dispatch(setBlackFridayState({ prop: 'shopSelect', value }));
  store.dispatch(enterInBlackFriday());
  await flushPromises();
  // The field is sent as `null`, not left out.
  expect(sent.find(({ name }) => name === 'PUT customer/extrainfo')?.body).toMatchObject({
    customerInfo: { buying_for_postcode: null },
  });
  expect(where()).toEqual(['38660', 'sale', '38201', true]);
});

test('asks for a place when leaving the sale if the customer has a pickup shop but no postal code', async () => {
  const { enter, leave, opened } = open('Velmarket Telde');
  await enter();
  await leave();
  // There is no postal code to go back to, so the last page opened must be the one that asks for
  // it.
  expect(opened.at(-1)?.[0]).toBe('postalCode');
});
