/*
 * Runs the home's actions against a fake backend and a real store, without rendering. The tests
 * cover the data fetched at the start, how the blocks survive failures and late responses, and
 * where a tap on a banner leads. `createTestApp` records the requests, opened routes and dialogs,
 * and the assertions compare these records or the resulting state. Many actions start work that
 * they don't wait for, so `flushPromises` has to run before such results are checked.
 */
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getCustomerInfoSuccess } from '@/account/accessData/accessData.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { setConsentModeState } from '@/account/consent/consentMode.state';
import { setAppState } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { Banner } from '../banners/banners.rules';
import { showProduct } from '../productsList/productCard.actions';
import { apiGetHome, loadHomeScreen, pressHomeBanner } from './home.actions';
import { getHomesSuccess, setHomeDataState } from './home.state';

// These tests need only one of the modules that the app loads lazily.
jest.mock('@/app/screens', () => jest.requireActual('@/campaigns/blackFriday/blackFriday.actions'));

afterEach(() => jest.restoreAllMocks());

/**
 * Builds blocks whose description repeats the position: `blocks(2, 1)` gives two blocks, in that
 * order.
 */
const blocks = (...positions: number[]) =>
  positions.map((position) => ({ position, block_type: 'qr_user' as const, description: `${position}` }));

/**
 * The test compares these lists as a whole, so a request added to the start of the app has to be
 * added here too.
 */
const forEveryone = ['GET home', 'GET catalog/categories', 'GET shops', 'GET taquillas'];
/**
 * The cart and the time slots are also subject to `loadApiCart`; the other two depend on the login
 * alone.
 */
const forCustomers = ['GET customer/modal-alerts', 'GET cart', 'GET timeslots/book', 'GET fastpass/book'];

test.each([
  ['a guest', '', forEveryone],
  ['a customer', 'token', [...forEveryone, ...forCustomers]],
])('opening the home fetches the data of %s and asks for consent', async (_, token, expected) => {
  const { store, names, opened, dialogs } = createTestApp({}, 'home');
  store.dispatch(setUserAccessToken(token));
  store.dispatch(setAppState({ prop: 'rgpdInfo', value: { modal_text: 'Your data' } }));
  store.dispatch(loadHomeScreen());
  await flushPromises();
  // Sorted on both sides, because the order of the requests doesn't matter.
  expect(names().toSorted()).toEqual(expected.toSorted());
  expect(store.getState().AppReducer.appIsReady).toBe(true);
  expect(opened.map(([key]) => key)).toContain('LightBoxConsentMode');
  // No request has a response here, yet the start must not bother the customer with errors.
  expect(dialogs()).toEqual([]);
});

test("doesn't ask for consent without a text", () => {
  const { store, opened } = createTestApp({}, 'home');
  store.dispatch(loadHomeScreen());
  expect(opened).toEqual([]);
});

test('skips the requests once if `loadApiHomes` is false', async () => {
  const { store, names, opened } = createTestApp({}, 'home');
  // The flag works once: `loadHomeScreen` sets it back to true and returns before the requests and
  // the consent.
  store.dispatch(setHomeDataState({ prop: 'loadApiHomes', value: false }));
  store.dispatch(loadHomeScreen());
  expect(names()).toEqual([]);
  expect(opened).toEqual([]);
  // Deep links and push messages wait for this, so it must be set even when the requests are
  // skipped.
  expect(store.getState().AppReducer.appIsReady).toBe(true);
  store.dispatch(setConsentModeState({ prop: 'userShownModal', value: true }));
  store.dispatch(loadHomeScreen());
  await flushPromises();
  expect(names()).toContain('GET home');
  expect(opened).toEqual([]);
});

test.each([
  ['is refused', { 'GET home': [400, {}] }],
  ['gets no response', {}],
] as [string, FakeResponses][])(
  'keeps the blocks if the request %s, and shows an error only with `showsError`',
  async (_, responses) => {
    const { store, dialogs } = createTestApp(responses, 'home');
    // Stored out of order on purpose: 3, 1, 2 must come out as 1, 2, 3 below.
    store.dispatch(getHomesSuccess({ homes: blocks(3, 1, 2) }));
    await store.dispatch(apiGetHome());
    expect(dialogs()).toEqual([]);
    await store.dispatch(apiGetHome(true));
    // The dialogs add up over both calls, so one in total means that only the second call showed
    // an error.
    expect(dialogs()).toHaveLength(1);
    const { data, isLoading } = store.getState().HomeReducer;
    expect(data.map(({ position }) => position)).toEqual([1, 2, 3]);
    expect(isLoading).toBe(false);
  },
);

test('retries in the background after a failure', async () => {
  // The fake clock must be in place before the failure schedules the retry.
  jest.useFakeTimers();
  const responses: Record<string, FakeResponse> = { 'GET home': [500, {}] };
  const { store } = createTestApp(responses, 'home');
  await store.dispatch(apiGetHome());
  // The backend gets this same object, so changing it here changes the response to the retry.
  responses['GET home'] = [200, { homes: blocks(1) }];
  // The async variant also lets promises settle between timers, which the retry needs to store its
  // response.
  await jest.advanceTimersByTimeAsync(13_000);
  expect(store.getState().HomeReducer).toMatchObject({ data: blocks(1), error: '' });
  jest.useRealTimers();
});

test('updates the price of a product that was opened from the saved home', async () => {
  const bread = { product_id: '7', name: 'Bread', price: '1 €' };
  const responses = {
    'GET home': [200, { homes: [] }],
    'GET catalog/product/7': [200, { ...bread, price: '2 €' }],
  } as const;
  const { store } = createTestApp(responses, 'productDetail');
  // Opens the product with the old price of 1 €, as a tap on the saved home would.
  store.dispatch(showProduct(bread));
  await store.dispatch(apiGetHome());
  // `apiGetHome` starts the product's request without waiting for it.
  await flushPromises();
  expect(store.getState().ProductReducer.data?.price).toBe('2 €');
});

test('keeps the same objects if the response contains no change', async () => {
  const { store } = createTestApp({ 'GET home': [200, { homes: blocks(2, 1) }] }, 'home');
  await store.dispatch(apiGetHome());
  const { data } = store.getState().HomeReducer;
  await store.dispatch(apiGetHome());
  expect(data).toHaveLength(2);
  // `toBe` compares identity. With a new array, the selectors would report a change and the home
  // would derive its rows again, though nothing differs.
  expect(store.getState().HomeReducer.data).toBe(data);
});

test('ignores a stale response for the previous store', async () => {
  const { store } = createTestApp({ 'GET home': [200, { homes: blocks(1) }] }, 'home');
  // Not awaited yet, so that the store code changes while the request is under way.
  const loading = store.dispatch(apiGetHome());
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' }));
  await loading;
  // A stale response is dropped, but the loading state must still end, or the placeholder would
  // stay.
  expect(store.getState().HomeReducer).toMatchObject({ data: [], isLoading: false });
});

test.each([
  ['ana@example.com', true],
  // The profile hasn't been fetched yet.
  ['', false],
])('the home of customer "%s" shows the popup: %s', (email, isShown) => {
  const { store } = createTestApp({}, 'home');
  store.dispatch(setUserAccessToken('token'));
  // The profile has to be in the store first: `fetchHomeData` reads the address once, when it
  // starts.
  store.dispatch(getCustomerInfoSuccess({ id: 1, email }));
  store.dispatch(setAppState({ prop: 'popupConfig', value: { enabled: true, cms_block: 'news' } }));
  store.dispatch(loadHomeScreen());
  expect(store.getState().CmsReducer.showBlockCms).toBe(isShown);
});

describe('a tap on a banner', () => {
  const category: Banner = { banner_type: 'banner_category', banner_value: '12', banner_title: 'Fresh' };
  // Each record is a route's key and its parameters. `objectContaining` leaves room for parameters
  // that don't matter here.
  const list = ['productsLists', expect.objectContaining({ idCategory: '12', title: 'Fresh', previousScene: 'Home' })];

  test.each([
    ['a category', category, [list]],
    [
      'a product',
      { banner_type: 'banner_product', banner_value: '7' },
      [['productDetail', expect.objectContaining({ product_id: '7' })]],
    ],
    [
      'the list of shops, but not in the tab of the shops',
      { banner_type: 'banner_shop_container' },
      [
        ['myAccountGroup', expect.anything()],
        ['shop', expect.anything()],
      ],
    ],
    ['nothing', {}, []],
  ] as [string, Banner, unknown[]][])('opens %s', (_, banner, opened) => {
    const app = createTestApp({}, 'home');
    // With a postal code, `withPostalCode` opens the target at once instead of asking.
    app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35001' }));
    app.store.dispatch(pressHomeBanner(banner));
    // The whole record is compared, so the order counts: for the shops, the tab must open before
    // the list in it. A banner with neither type nor value opens nothing.
    expect(app.opened).toEqual(opened);
  });

  test('asks for the postal code first if there is none', () => {
    const { store, opened, pop } = createTestApp({}, 'home');
    store.dispatch(pressHomeBanner({ ...category, banner_categories: [{ category_id: '3', name: 'Bread' }] }));
    expect(opened.map(([key]) => key)).toEqual([RouteManager.postalCode]);
    // A product list that is still open keeps its filters until then.
    expect(store.getState().FiltersReducer.dataCategories).toEqual([]);
    // Take the callback that was passed to the postal code screen, and call it as that screen does
    // at its end.
    const params: { onSelectDeliveryZoneEnd?: () => void } = opened[0]?.[1] ?? {};
    params.onSelectDeliveryZoneEnd?.();
    expect(pop).toHaveBeenCalledTimes(1);
    // The postal code screen is popped before the list opens; otherwise, the pop would close the
    // list.
    expect(opened[1]).toEqual(list);
    // The banner's categories become filters only now, in the same step that opens the list.
    expect(store.getState().FiltersReducer.dataCategories).toMatchObject([{ label: 'Bread' }]);
  });

  test.each([
    ['banner_anniversary', 'Until next year'],
    ['banner_blackfriday', 'The cart will be emptied'],
  ] as const)("shows the chain's message for the type %s", async (banner_type, message) => {
    const { store, opened, dialogs } = createTestApp({}, 'home');
    // An inactive campaign shows its message instead of opening its screen.
    const anniversary = { islands: [], is_active: false, message_out_promotion: 'Until next year' };
    store.dispatch(setAppState({ prop: 'anniversary2020', value: anniversary }));
    store.dispatch(setAppState({ prop: 'blackFridayEnterMsg', value: 'The cart will be emptied' }));
    // Both messages are in the store in both cases, so the exact match below proves that each type
    // shows its own.
    store.dispatch(pressHomeBanner({ banner_type }));
    // The sale's code is loaded through a promise, so its dialog appears only after the flush.
    await flushPromises();
    expect(dialogs()).toEqual([message]);
    expect(opened).toEqual([]);
  });
});
