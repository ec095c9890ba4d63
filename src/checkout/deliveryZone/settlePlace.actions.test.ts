/*
 * Runs the app's store against a sandbox backend and checks where customers end up shopping after
 * a login, a logout or the removal of a store. The tests put a place in the app, a place in the
 * sandbox's record of one customer, or both, then dispatch one trigger and let the queued requests
 * finish. They compare the resulting store and postal code in the app with those in the account,
 * and in some cases look at the cart too. Several tests leave actions unawaited on purpose,
 * because the overlap of place changes, logins and cart changes is what they examine.
 */
import { Alert } from 'react-native';
import { getCartLines } from '../../../sandbox/cart/lines';
import { articles } from '../../../sandbox/catalog/articles';
import { type ExtraInfo, customers } from '../../../sandbox/customers';
import { removeStore } from '../../../sandbox/places';
import { createServer } from '../../../sandbox/server';
import { resetState } from '../../../sandbox/state';
import { apiPostLogin } from '@/account/login/login.actions';
import { setLoginState } from '@/account/login/login.state';
import { startSession } from '@/account/login/loginSuccess.actions';
import { selectFormPostcode } from '@/account/register/register.rules';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setShoppingPlace } from '@/account/session/place.actions';
import { getPlaceInSale, getPlaceInZone, getShoppingPlace } from '@/account/session/place.rules';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { apiGetApiVersion, apiGetGlobalConfig } from '@/app/configuration/app.actions';
import type { SceneKey } from '@/app/router/sceneKeys';
import { type BlackFridayShop, setBlackFridayState } from '@/campaigns/blackFriday/blackFriday.state';
import { changeCart } from '@/catalog/cart/cart.actions';
import { postCartProducts } from '@/catalog/catalog.endpoints';
import { device } from '@/platform/device';
import { changeSpecialStore } from './storeChange.actions';

const sandbox = createServer();

/** Creates an app that uses the sandbox, except for the requests that `isLost` selects. */
function openApp(isLost = (_path: string) => false, scene?: SceneKey) {
  const { store } = createTestApp({}, scene);
  jest.mocked(global.fetch).mockImplementation(async (input, options) => {
    const { pathname, search } = new URL(String(input));
    // Throws before the sandbox sees the request, so a lost request changes nothing there. `fetch`
    // itself rejects with a `TypeError` when the network fails.
    if (isLost(pathname)) throw new TypeError('Network request failed');
    return sandbox.request(pathname + search, options);
  });
  return store;
}

/** Adds milk to the cart. */
const addMilk = () => {
  const product_id = articles.find(({ name }) => name.startsWith('Leche entera'))?.id ?? '';
  const line = { item_id: '', product_id, qty: '1', options: [] };
  return changeCart(postCartProducts([line], false), { wasAppliedIn: () => true });
};

/**
 * A function, so that each call searches the current `customers.now` instead of keeping a record
 * found earlier. Tests write to the returned `extraInfo` to prepare the account, and read it to
 * see what the app has saved.
 */
const getAna = () => customers.now.find(({ token }) => token === 'sandbox-ana');

beforeEach(() => resetState());
// Removes the spy on `device.uniqueId`, which would otherwise outlive its test.
afterEach(() => jest.restoreAllMocks());

const saleShop: BlackFridayShop = {
  id: '205',
  name: 'Costa Adeje',
  postcode: '38660',
  store_code: 'velmarket_sale',
  pickup_shop_id: '205',
  black_friday_postcode: '35998',
};
/**
 * Has no postal code of its own, because each use adds one: 35999 for the express place, 35010 for
 * `home`, which replaces the store as well.
 */
const expressZone = { id: 359991, description: 'Express', store_code: 'velmarket_vd', pickup_shop_id: '101' };

/**
 * The last argument, 35010, is the way back: the postal code to which the customer returns on
 * leaving the special store. It differs from the accounts' 35007, so a result shows which side it
 * came from.
 */
const specialPlaces = {
  express: getPlaceInZone({ ...expressZone, postcode: '35999' }, '35999', '35010'),
  sale: getPlaceInSale(saleShop, '35010'),
};
const [nowhere, onTenerife] = [{ buying_for_postcode: '', default_pickup_shop: '' }, { store_code: 'velmarket_tf' }];
/**
 * These are partial records that are assigned over the customer's data, so a field that isn't
 * listed keeps the sandbox's value. That is why `nowhere` sets its fields to empty strings instead
 * of omitting them.
 */
const accounts: Record<string, Partial<ExtraInfo>> = {
  'in express delivery': { buying_for_postcode: '35999', store_code: 'velmarket_vd', corrivela_real_postcode: '35007' },
  'in express delivery, without a way back': { buying_for_postcode: '35999', store_code: 'velmarket_vd' },
  'in the sale': { buying_for_postcode: '35998', store_code: 'velmarket_sale', corrivela_real_postcode: '35007' },
  'on Tenerife': { ...onTenerife, buying_for_postcode: '38201' },
  'on Tenerife, with an old way back': {
    ...onTenerife,
    buying_for_postcode: '38201',
    corrivela_real_postcode: '35007',
  },
  'at a shop on Tenerife': { ...nowhere, ...onTenerife, default_pickup_shop: '201' },
  'without a place': nowhere,
};

// A special store entered by this guest wins over the account's place; one left by a logout gives
// way to it. In the sale, the account's own postal code replaces the guest's way back: an account
// on Tenerife turns 35010 into 38201, even if it still holds an old way back of 35007. In express
// delivery the guest's 35010 stays. An account without a place, after a logout, gets the ordinary
// store for the phone's way back: 35010 leads to velmarket_gc.
test.each<[special: keyof typeof specialPlaces, origin: string, account: string, store: string, wayBack: string]>([
  ['express', 'entered by this guest', 'in express delivery', 'velmarket_vd', '35010'],
  ['express', 'entered by this guest', 'in express delivery, without a way back', 'velmarket_vd', '35010'],
  ['express', 'entered by this guest', 'on Tenerife', 'velmarket_vd', '35010'],
  ['express', 'entered by this guest', 'at a shop on Tenerife', 'velmarket_vd', '35010'],
  ['express', 'entered by this guest', 'without a place', 'velmarket_vd', '35010'],
  ['express', 'left by a logout', 'in express delivery', 'velmarket_vd', '35007'],
  ['express', 'left by a logout', 'on Tenerife', 'velmarket_tf', ''],
  ['express', 'left by a logout', 'at a shop on Tenerife', 'velmarket_tf', ''],
  ['express', 'left by a logout', 'without a place', 'velmarket_gc', ''],
  ['sale', 'entered by this guest', 'in the sale', 'velmarket_sale', '35007'],
  ['sale', 'entered by this guest', 'on Tenerife', 'velmarket_sale', '38201'],
  ['sale', 'entered by this guest', 'on Tenerife, with an old way back', 'velmarket_sale', '38201'],
  ['sale', 'entered by this guest', 'at a shop on Tenerife', 'velmarket_sale', '35010'],
  ['sale', 'entered by this guest', 'without a place', 'velmarket_sale', '35010'],
  ['sale', 'left by a logout', 'in the sale', 'velmarket_sale', '35007'],
  ['sale', 'left by a logout', 'on Tenerife', 'velmarket_tf', ''],
  ['sale', 'left by a logout', 'at a shop on Tenerife', 'velmarket_tf', ''],
  ['sale', 'left by a logout', 'without a place', 'velmarket_gc', ''],
])(
  'a phone in %s, %s, and an account %s: the login leads to the store %s, with the way back "%s", and adds the product there',
  async (special, origin, account, store, wayBack) => {
    Object.assign(getAna()?.extraInfo ?? {}, accounts[account]);
    const app = openApp();
    await app.dispatch(apiGetGlobalConfig());
    app.dispatch(setBlackFridayState({ prop: 'shopSelect', value: saleShop }));
    // Not awaited, so that in the logout rows the customer logs out while the change of store is
    // still under way.
    void app.dispatch(changeSpecialStore(specialPlaces[special]));
    if (origin === 'left by a logout') app.dispatch(setUserLogout());
    await flushPromises();

    app.dispatch(startSession({ token: 'sandbox-ana', code: '0' }, { closeAfterSuccess: true }, true));
    // Dispatched without waiting for the login to settle. `settlePlace` occupies the cart's queue,
    // so the product has to wait for it and then goes into the final store.
    const { is } = await app.dispatch(addMilk());
    await flushPromises();
    expect(is).toBe('done');
    expect(jest.mocked(Alert.alert)).not.toHaveBeenCalled();
    expect(app.getState().UserReducer.storeCode).toBe(store);
    expect(app.getState().UserExtraInfoReducer.corrivelaRealPostcode).toBe(wayBack);
    // With an empty way back, the spread adds no field, so the account's own value isn't compared.
    // With "35010", the account must contain exactly that.
    expect(getAna()?.extraInfo).toMatchObject({
      store_code: store,
      ...(wayBack && { corrivela_real_postcode: wayBack }),
    });
    expect(getCartLines('1000')).toHaveLength(1);
  },
);

test('customers who leave a special store before it is saved still see their cart', async () => {
  let isFirst = true;
  // Loses only the first request that saves a delivery zone. The path is tested first, so other
  // requests don't use up the flag; the assignment yields false, its negation true, and from then
  // on `isFirst` lets everything through.
  const app = openApp((path) => path.endsWith('customer/deliveryzone') && isFirst && !(isFirst = false));
  app.dispatch(setUserAccessToken('sandbox-ana'));
  await app.dispatch(apiGetCustomerExtraInfo());
  await app.dispatch(addMilk());
  await flushPromises();
  // Read before the change, because afterwards the state would give the express store.
  const before = getShoppingPlace(app.getState());
  void app.dispatch(changeSpecialStore(specialPlaces.express));
  // Yields just one turn, so the first change has begun but isn't finished when the customer turns
  // back.
  await Promise.resolve();
  void app.dispatch(changeSpecialStore(before));
  await flushPromises();
  await flushPromises();
  expect(app.getState().CartReducer.cart?.items).toHaveLength(1);
});

/**
 * Ways in which the app can learn that the store is gone. The thunks are created when the module
 * loads, but do nothing until a row dispatches its own.
 */
const discoveries = {
  'the start': apiGetApiVersion(),
  'a return to the app': apiGetGlobalConfig(),
  'a fetch of the account': apiGetCustomerExtraInfo(),
  'a login': startSession({ token: 'sandbox-ana', code: '0' }, { closeAfterSuccess: true }, true),
} as const;
const home = getPlaceInZone({ ...expressZone, store_code: 'velmarket_gc', postcode: '35010' }, '35010');
const inSale = (wayBack: string) => getPlaceInSale(saleShop, wayBack);

// An empty `account` stands for a guest. The account's place beats the phone's: a phone in the
// sale with way back 35007 moves to 38201 if the account is on Tenerife. If nobody delivers to the
// way back, as with 35368, the place keeps a store but gets an empty postal code.
test.each<[string, keyof typeof discoveries, phone: typeof home, account: string, store: string, postalCode: string]>([
  ['a guest', 'the start', inSale('38201'), '', 'velmarket_tf', '38201'],
  ['a guest without delivery at home', 'a return to the app', inSale('35368'), '', 'velmarket_gc', ''],
  ['a customer', 'the start', inSale('35007'), 'in the sale', 'velmarket_gc', '35007'],
  ['a customer', 'a return to the app', inSale('35007'), 'in the sale', 'velmarket_gc', '35007'],
  ['a customer who left it on another phone', 'the start', inSale('35007'), 'on Tenerife', 'velmarket_tf', '38201'],
  [
    'a customer who entered it on another phone',
    'a fetch of the account',
    home,
    'in the sale',
    'velmarket_gc',
    '35007',
  ],
  ['a guest whose account is there', 'a login', home, 'in the sale', 'velmarket_gc', '35007'],
])(
  'after the end of the sale, %s returns to their own postal code: %s',
  async (_, discovery, phone, account, storeCode, postalCode) => {
    const app = openApp();
    await app.dispatch(apiGetGlobalConfig());
    app.dispatch(setBlackFridayState({ prop: 'shopSelect', value: saleShop }));
    // Moves only the app. The account is prepared separately in the next statement, so the two can
    // disagree; for a guest, `accounts['']` is undefined and `Object.assign` ignores it.
    app.dispatch(setShoppingPlace(phone));
    Object.assign(getAna()?.extraInfo ?? {}, accounts[account]);
    if (account && discovery !== 'a login') app.dispatch(setUserAccessToken('sandbox-ana'));
    // Comes after the configuration was fetched, so the app still takes the store for an existing
    // one until the discovery.
    removeStore('velmarket_sale');

    app.dispatch<unknown>(discoveries[discovery]);
    // The return is a chain in which one answer leads to the next request, so a single flush may
    // end too early.
    for (let round = 0; round < 5; round += 1) await flushPromises();
    expect(app.getState().UserReducer).toMatchObject({ storeCode, postalCode });
    expect(app.getState().AppReducer.blackFridayStore).toBe(false);
    if (account) expect(getAna()?.extraInfo).toMatchObject({ store_code: storeCode, buying_for_postcode: postalCode });
    expect(jest.mocked(Alert.alert)).not.toHaveBeenCalled();
  },
);

test('after the end of the sale, a guest whose account is there logs in to add a product, and gets it', async () => {
  const app = openApp();
  app.dispatch(setShoppingPlace(home));
  Object.assign(getAna()?.extraInfo ?? {}, accounts['in the sale']);
  removeStore('velmarket_sale');
  app.dispatch(startSession({ token: 'sandbox-ana', code: '0' }, { closeAfterSuccess: true }, true));
  // The only wait in this test: the place must be settled by the time the product is added. The
  // account's store differs from the app's, so `checkAccountStore` asks about it, and the way
  // back, 35007, then gives the new place.
  await app.dispatch(addMilk());
  expect(getCartLines('1000')).toHaveLength(1);
  expect(app.getState().UserReducer).toMatchObject({ storeCode: 'velmarket_gc', postalCode: '35007' });
  expect(jest.mocked(Alert.alert)).not.toHaveBeenCalled();
});

test("after the end of the sale, a new customer doesn't get the postal code of one who has logged out there", async () => {
  const app = openApp();
  app.dispatch(setBlackFridayState({ prop: 'shopSelect', value: saleShop }));
  app.dispatch(setShoppingPlace(inSale('35007')));
  app.dispatch(setUserLogout());
  removeStore('velmarket_sale');
  await app.dispatch(apiGetGlobalConfig());
  for (let round = 0; round < 5; round += 1) await flushPromises();
  expect(app.getState().UserReducer).toMatchObject({ storeCode: 'velmarket_gc', postalCode: '35007' });
  // The app still shops at 35007, but that postal code belongs to the customer who logged out, so
  // the form must not offer it to the next one.
  expect(selectFormPostcode(app.getState())).toBe('');
});

test("customers stay in the proposed store if the account can't leave the removed one", async () => {
  Object.assign(getAna()?.extraInfo ?? {}, accounts['in the sale']);
  const app = openApp();
  // Taken before the mock is replaced, since the new one passes on to it whatever isn't a POST.
  const respond = jest.mocked(global.fetch).getMockImplementation();
  jest
    .mocked(global.fetch)
    .mockImplementation(async (input, options) =>
      options?.method === 'POST'
        ? Response.json({ code: '-1' }, { status: 400 })
        : (respond?.(input, options) ?? Response.error()),
    );
  app.dispatch(setUserAccessToken('sandbox-ana'));
  removeStore('velmarket_sale');
  await app.dispatch(apiGetCustomerExtraInfo());
  for (let round = 0; round < 10; round += 1) await flushPromises();
  expect(app.getState().UserReducer).toMatchObject({ storeCode: 'velmarket_gc', postalCode: '35007' });
  // A refused save leaves the account in the removed store, so refetching and moving again could
  // repeat without end. The ten flushes give such a loop time to exceed the limit.
  expect(jest.mocked(global.fetch).mock.calls.length).toBeLessThan(20);
});

test('customers who enter a store while the backend removes it return to their own one', async () => {
  const app = openApp();
  app.dispatch(setUserAccessToken('sandbox-ana'));
  await app.dispatch(apiGetCustomerExtraInfo());
  removeStore('velmarket_sale');
  app.dispatch(setBlackFridayState({ prop: 'shopSelect', value: saleShop }));
  // Not awaited: the change into the removed store overlaps with the configuration request that
  // reveals the removal. The way back, 35002, must then become the postal code in both the app and
  // the account.
  void app.dispatch(changeSpecialStore(getPlaceInSale(saleShop, '35002')));
  await app.dispatch(apiGetGlobalConfig());
  for (let round = 0; round < 5; round += 1) await flushPromises();
  expect(app.getState().UserReducer).toMatchObject({ storeCode: 'velmarket_gc', postalCode: '35002' });
  expect(getAna()?.extraInfo).toMatchObject({ store_code: 'velmarket_gc', buying_for_postcode: '35002' });
  // Without a question whether to retry the change.
  expect(jest.mocked(Alert.alert)).not.toHaveBeenCalled();
});

test('guests whose store the backend has just removed log in with one tap', async () => {
  jest.spyOn(device, 'uniqueId').mockResolvedValue('phone');
  const app = openApp(undefined, 'loginPassword');
  await app.dispatch(apiGetGlobalConfig());
  app.dispatch(setBlackFridayState({ prop: 'shopSelect', value: saleShop }));
  app.dispatch(setShoppingPlace(inSale('35002')));
  app.dispatch(setLoginState({ prop: 'username', value: 'ana@example.com' }));
  app.dispatch(setLoginState({ prop: 'password', value: 'velmarket' }));
  removeStore('velmarket_sale');

  // Dispatched once only: the login must succeed at the first attempt although the app is still in
  // the removed store.
  expect(await app.dispatch(apiPostLogin({}))).toBe(true);
  for (let round = 0; round < 5; round += 1) await flushPromises();
  expect(app.getState().UserReducer).toMatchObject({ accessToken: 'sandbox-ana', storeCode: 'velmarket_gc' });
  // Without a question about the postal code of the sale.
  expect(jest.mocked(Alert.alert)).not.toHaveBeenCalled();
});
