/*
 * Checks what a tap on a category does, what remains after a failed load, and which place name the
 * header shows. Each test dispatches real actions to a fresh test app, then reads the store, the
 * opened scenes or the dialogs.
 */
import { createTestApp } from '@/api/backend.fake';
import { setUserDataProps } from '@/account/session/user.state';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { apiGetCategories, onClickOption } from './categories.actions';
import { getBuyingPlaceName } from './categories.rules';
import { type Category, categoriesSuccess } from './categories.state';

afterEach(() => jest.restoreAllMocks());

/**
 * Uses the name as the id too, so that the expectations can compare ids with readable names.
 */
const category = (name: string, children?: Category[], use_for_filter = false): Category => ({
  category_id: name,
  name,
  children,
  use_for_filter,
});

// The last column holds the expected filter labels. `undefined` means that the category opens in
// the menu and no product list is opened. The children of Fish are given as b, a but expected as
// a, b, so the filters don't simply follow the given order.
test.each([
  ['opens in the menu if it has child categories', category('Drinks', [category('Wine')]), false, undefined],
  ['opens its products if it has no children', category('Bread'), false, []],
  [
    'opens its products with its filters',
    category('Fish', [category('b', [], true), category('a')]),
    false,
    ['a', 'b'],
  ],
  ['of the second level opens its products', category('Wine', [category('Red')]), true, ['Red']],
] as const)('a category %s', (_, pressed, isChild, filters) => {
  const { store, opened } = createTestApp({});
  store.dispatch(categoriesSuccess([pressed]));
  store.dispatch(onClickOption(pressed, 0, isChild));
  const { CategoriesReducer, FiltersReducer } = store.getState();
  // An empty array is truthy, so Bread with `[]` still expects the product list and a closed menu
  // row. Only `undefined` expects an open one.
  expect(CategoriesReducer.showCategories).toEqual([!filters]);
  expect(CategoriesReducer.idCategorySelect).toBe(filters ? pressed.name : '');
  expect(FiltersReducer.dataCategories.map(({ label }) => label)).toEqual(filters ?? []);
  // `objectContaining` checks just these two parameters, so the scene may receive others.
  const list = ['productsLists', expect.objectContaining({ idCategory: pressed.name, previousScene: 'categories' })];
  expect(opened).toEqual(filters ? [list] : []);
});

// The app is created without any responses, so the request fails with `networkError`. The
// categories stored before it must survive.
test('keeps the categories after a failed request, and stores the failure', async () => {
  const app = createTestApp({});
  app.store.dispatch(categoriesSuccess([{ category_id: '1', name: 'Fresh' }]));
  await app.store.dispatch(apiGetCategories());
  expect(app.store.getState().CategoriesReducer).toMatchObject({
    data: [{ name: 'Fresh' }],
    loadFailed: 'networkError',
  });
  // The failure is kept in the state for the screen to show, and must not open a dialog as well.
  expect(app.dialogs()).toEqual([]);
});

// Each step adds a place of higher priority and leaves the earlier ones in the state, so the name
// must change because of the order and not because a place is gone. The locker has the id 5 while
// the customer's choice is '5', which a strict comparison would miss.
test("shows the customer's postal code, or else their shop, or else their locker; ids can be numbers or strings", () => {
  const { store } = createTestApp({});
  const place = () => getBuyingPlaceName(store.getState());
  expect(place()).toBe('');
  store.dispatch(setCheckoutState({ prop: 'dataTaquilla', value: [{ id: 5, name: 'Locker' }] }));
  store.dispatch(setUserExtraInfoState({ prop: 'defaultTaquillaShop', value: '5' }));
  expect(place()).toBe('Locker');
  store.dispatch(getShopSuccess([{ id: 7, name: 'Harbour' }]));
  store.dispatch(setUserExtraInfoState({ prop: 'defaultPickupShop', value: '7' }));
  expect(place()).toBe('Harbour');
  store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35001' }));
  store.dispatch(setUserDataProps({ prop: 'matched', value: true }));
  expect(place()).toBe('35001');
});
