import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { getCustomerInfoSuccess } from '@/account/accessData/accessData.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { setConsentModeState } from '@/account/consent/consentMode.state';
import { setAppState } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { Banner } from '../banners/banners.rules';
import { apiGetHome, openHome, pressHomeBanner } from './home.actions';
import { getHomesSuccess, setHomeDataState } from './home.state';

// Of all that comes after the start, the banners need no more.
jest.mock('@/app/screens', () => jest.requireActual('@/campaigns/blackFriday/blackFriday.actions'));

afterEach(() => jest.restoreAllMocks());

const blocks = (...positions: number[]) =>
  positions.map((position) => ({ position, block_type: 'qr_user' as const, description: `${position}` }));

const ofAll = ['GET home', 'GET catalog/categories', 'GET shops', 'GET taquillas'];
const ofCustomer = ['GET customer/modal-alerts', 'GET cart', 'GET timeslots/book', 'GET fastpass/book'];

test.each([
  ['a guest', '', ofAll],
  ['a customer', 'token', [...ofAll, ...ofCustomer]],
])('the home of %s loads what the app shows, and asks for the consents', async (_, token, expected) => {
  const { store, names, opened, told } = openApp({}, 'home');
  store.dispatch(setUserAccessToken(token));
  store.dispatch(setAppState({ prop: 'rgpdInfo', value: { modal_text: 'Your data' } }));
  store.dispatch(openHome());
  await flushPromises();
  expect(names().toSorted()).toEqual(expected.toSorted());
  expect(store.getState().AppReducer.appIsReady).toBe(true);
  expect(opened.map(([key]) => key)).toContain('LightBoxConsentMode');
  expect(told()).toEqual([]);
});

test('nobody consents to an empty question', () => {
  const { store, opened } = openApp({}, 'home');
  store.dispatch(openHome());
  expect(opened).toEqual([]);
});

test('the home skips its loads once when it is told to', async () => {
  const { store, names, opened } = openApp({}, 'home');
  store.dispatch(setHomeDataState({ prop: 'loadApiHomes', value: false }));
  store.dispatch(openHome());
  expect(names()).toEqual([]);
  expect(opened).toEqual([]);
  expect(store.getState().AppReducer.appIsReady).toBe(true);
  store.dispatch(setConsentModeState({ prop: 'userShownModal', value: true }));
  store.dispatch(openHome());
  await flushPromises();
  expect(names()).toContain('GET home');
  expect(opened).toEqual([]);
});

test.each([
  ['refused', { 'GET home': [400, {}] }],
  ['networkError', {}],
] as [string, Answers][])('a request that is %s keeps the blocks; who asked is told', async (_, answers) => {
  const { store, told } = openApp(answers, 'home');
  store.dispatch(getHomesSuccess({ homes: blocks(3, 1, 2) }));
  await store.dispatch(apiGetHome());
  expect(told()).toEqual([]);
  await store.dispatch(apiGetHome(true));
  expect(told()).toHaveLength(1);
  const { data, isLoading } = store.getState().HomeReducer;
  expect(data.map(({ position }) => position)).toEqual([1, 2, 3]);
  expect(isLoading).toBe(false);
});

test('an answer that brings what is there leaves the records as they are', async () => {
  const { store } = openApp({ 'GET home': [200, { homes: blocks(2, 1) }] }, 'home');
  await store.dispatch(apiGetHome());
  const { data } = store.getState().HomeReducer;
  await store.dispatch(apiGetHome());
  expect(data).toHaveLength(2);
  expect(store.getState().HomeReducer.data).toBe(data);
});

test('an answer for a store that the customer has left counts for nothing', async () => {
  const { store } = openApp({ 'GET home': [200, { homes: blocks(1) }] }, 'home');
  const loading = store.dispatch(apiGetHome());
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' }));
  await loading;
  expect(store.getState().HomeReducer).toMatchObject({ data: [], isLoading: false });
});

test.each([
  ['ana@example.com', true],
  // Whose profile hasn't come yet.
  ['', false],
])('on the home of "%s" the popup of the chain shows: %s', (email, isShown) => {
  const { store } = openApp({}, 'home');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(getCustomerInfoSuccess({ id: 1, email }));
  store.dispatch(setAppState({ prop: 'popupConfig', value: { enabled: true, cms_block: 'news' } }));
  store.dispatch(openHome());
  expect(store.getState().CmsReducer.showBlockCms).toBe(isShown);
});

describe('a tap on a banner', () => {
  const category: Banner = { banner_type: 'banner_category', banner_value: '12', banner_title: 'Fresh' };
  const list = ['productsLists', expect.objectContaining({ idCategory: '12', title: 'Fresh', previousScene: 'Home' })];

  test.each([
    ['a category', category, [list]],
    [
      'a product',
      { banner_type: 'banner_product', banner_value: '7' },
      [['productDetail', expect.objectContaining({ product_id: '7' })]],
    ],
    [
      'the shops beside the tab of the one where the customer is',
      { banner_type: 'banner_shop_container' },
      [
        ['myAccountGroup', expect.anything()],
        ['shop', expect.anything()],
      ],
    ],
    ['nothing', {}, []],
  ] as [string, Banner, unknown[]][])('opens %s', (_, banner, opened) => {
    const app = openApp({}, 'home');
    app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35001' }));
    app.store.dispatch(pressHomeBanner(banner));
    expect(app.opened).toEqual(opened);
  });

  test('asks for the postal code first when there is none', () => {
    const { store, opened, pop } = openApp({}, 'home');
    store.dispatch(pressHomeBanner(category));
    expect(opened.map(([key]) => key)).toEqual([RouteManager.postalCode]);
    const params: { onSelectDeliveryZoneEnd?: () => void } = opened[0]?.[1] ?? {};
    params.onSelectDeliveryZoneEnd?.();
    expect(pop).toHaveBeenCalledTimes(1);
    expect(opened[1]).toEqual(list);
  });

  test.each([
    ['banner_anniversary', 'Until next year'],
    ['banner_blackfriday', 'The cart will be emptied'],
  ] as const)('of the kind %s tells what the chain has to say first', async (banner_type, message) => {
    const { store, opened, told } = openApp({}, 'home');
    const anniversary = { islands: [], is_active: false, message_out_promotion: 'Until next year' };
    store.dispatch(setAppState({ prop: 'anniversary2020', value: anniversary }));
    store.dispatch(setAppState({ prop: 'blackFridayEnterMsg', value: 'The cart will be emptied' }));
    store.dispatch(pressHomeBanner({ banner_type }));
    await flushPromises();
    expect(told()).toEqual([message]);
    expect(opened).toEqual([]);
  });
});
