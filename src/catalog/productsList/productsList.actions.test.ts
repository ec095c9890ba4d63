import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { analyticsLog } from '@/platform/analytics';
import { setAppState } from '@/app/configuration/app.state';
import { setCartInfo } from '../cart/cart.state';
import { updateProductList } from '../filters/filters.actions';
import { FiltersTypes, setCategoryEntries, updateValueOption } from '../filters/filters.state';
import type { Product } from '../product/product.state';
import { addToCartFromList } from './productCard.actions';
import {
  loadCategory,
  resetSearch,
  pressListBanner,
  refreshCategory,
  refreshSearch,
  searchProducts,
  submitSearch,
} from './productsList.actions';

// Stops the clock: the app would refetch a cart that isn't new.
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(0));
afterEach(() => jest.restoreAllMocks());

const product = (name: string, brand = '1', rest: Partial<Product> = {}): Product => ({
  product_id: name,
  name,
  measure_unit: 'UN',
  attributes: [{ attribute_id: '81', option_values: [brand] }],
  ...rest,
});
const brands = [{ id: '81', code: 'brand', options: ['1', '2'].map((value) => ({ value, label: `Brand ${value}` })) }];

const CATEGORY = 'GET catalog/categories/12';
const SEARCH = 'GET catalog/search';

function openList(responses: FakeResponses) {
  const app = createTestApp(responses, 'productsLists');
  app.store.dispatch(setAppState({ prop: 'attributes', value: brands }));
  const list = () => app.store.getState().ProductsListReducer;
  return { ...app, list, shown: () => list().data.map(({ name }) => name) };
}

test("a category offers its brands, keeps the category filters and applies the banner's preselection", async () => {
  const { store, shown } = openList({ [CATEGORY]: [200, { products: [product('Milk'), product('Cream', '2')] }] });
  store.dispatch(setCategoryEntries([{ category_id: '3', label: 'Fresh', enable: false }]));
  const bannerCategoriesFilters = [{ attribute_id: 'brand', option_values: ['2'] }];
  await store.dispatch(loadCategory({ idCategory: '12', bannerIncludeFilters: true, bannerCategoriesFilters }));
  expect(shown()).toEqual(['Cream']);
  expect(analyticsLog.at(-1)).toEqual(['logEvent', 'view_item_list', expect.objectContaining({ item_category: '12' })]);
  expect(store.getState().FiltersReducer).toMatchObject({
    dataCategories: [{ label: 'Fresh' }],
    dataBrand: [
      { label: 'Brand 1', enable: false },
      { label: 'Brand 2', enable: true },
    ],
  });
  // A refresh keeps the chosen filters.
  await store.dispatch(refreshCategory('12'));
  expect(shown()).toEqual(['Cream']);
});

test.each<[FakeResponses, loadFailed: string, messages: string[]]>([
  [{ [CATEGORY]: [400, {}] }, 'refused', []],
  [{ [CATEGORY]: [400, { code: '-1', message: 'We are closed' }] }, 'refused', ['We are closed']],
  [{}, 'networkError', []],
])('stops loading and stores the failure after the response %j', async (responses, loadFailed, messages) => {
  const { store, list, dialogs } = openList(responses);
  await store.dispatch(loadCategory({ idCategory: '12' }));
  expect(list()).toMatchObject({ data: [], isLoading: false, loadFailed });
  expect(dialogs()).toEqual(messages);
});

describe('a search', () => {
  test("follows the backend's suggestion, remembers the typed term, and sorts only after a filter change", async () => {
    const { store, list, shown, sent } = openList({});
    const responses = [{ suggest: 'milk' }, { products: [product('b'), product('a')], categories: [] }];
    jest.mocked(global.fetch).mockImplementation(async (url) => {
      sent.push({ name: SEARCH, url: String(url), token: null, body: undefined });
      return new Response(JSON.stringify(responses.shift()));
    });
    const [, byName] = store.getState().FiltersReducer.dataOrder;
    store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_FILTER_ORDER, byName ?? {}, 1));
    expect(store.dispatch(submitSearch('mlik & co'))).toBe(true);
    await flushPromises();
    expect(sent.map(({ url }) => new URL(url).searchParams.get('q'))).toEqual(['mlik & co', 'milk']);
    expect(list()).toMatchObject({ searchRecommended: 'milk', dataSearchHistory: ['mlik & co'], isLoading: false });
    expect(shown()).toEqual(['b', 'a']);
    store.dispatch(updateProductList());
    expect(shown()).toEqual(['a', 'b']);
  });

  test("updates its filters when it is refreshed, and keeps the customer's choices", async () => {
    const responses: Record<string, FakeResponse> = { [SEARCH]: [200, { products: [product('Milk', '2')] }] };
    const { store, shown } = openList(responses);
    const offered = () => store.getState().FiltersReducer.dataBrand.map(({ label, enable }) => [label, enable]);
    await store.dispatch(searchProducts('milk'));
    store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_BRAND_FILTER, { value: '2' }, 0));
    responses[SEARCH] = [200, { products: [product('Cream', '1'), product('Milk', '2')] }];
    await store.dispatch(refreshSearch('milk'));
    expect(offered()).toEqual([
      ['Brand 1', false],
      ['Brand 2', true],
    ]);
    expect(shown()).toEqual(['Milk']);
  });

  test('needs two characters, and appears in the history once', () => {
    const { store, list, dialogs, names } = openList({ [SEARCH]: [200, {}] });
    expect(store.dispatch(submitSearch(' a '))).toBe(false);
    expect(dialogs()).toEqual(['The search must have at least two characters to make it']);
    expect(names()).toEqual([]);
    for (const term of ['milk', 'bread', 'Milk', 'milk']) store.dispatch(submitSearch(term));
    expect(list().dataSearchHistory).toEqual(['milk', 'Milk', 'bread']);
  });

  test('ignores stale responses of earlier lists', async () => {
    const { store, shown } = openList({
      [CATEGORY]: [200, { products: [product('Category')] }],
      [SEARCH]: [200, { products: [product('Found')] }],
    });
    const first = store.dispatch(loadCategory({ idCategory: '12' }));
    store.dispatch(resetSearch());
    await first;
    expect(shown()).toEqual([]);
    const second = store.dispatch(loadCategory({ idCategory: '12' }));
    store.dispatch(submitSearch('found'));
    await second;
    await flushPromises();
    expect(shown()).toEqual(['Found']);
  });
});

test.each([
  ['a product sold by units adds it to the cart', {}, ['POST cart/products'], []],
  ['a product sold by weight opens its page', { measure_unit: 'KG' }, [], ['productDetail']],
  ['a product with options opens its page', { has_options: true }, [], ['productDetail']],
] as [string, Partial<Product>, string[], string[]][])('the add button of %s', async (_, rest, names, scenes) => {
  const app = openList({ 'POST cart/products': [200, { items: [] }] });
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo({ items: [] }));
  await app.store.dispatch(addToCartFromList(product('Milk', '1', rest)));
  expect(app.names()).toEqual(names);
  expect(app.opened.map(([key]) => key)).toEqual(scenes);
});

test('a tap on the banner above a list replaces the list', () => {
  const { store, pop, opened } = openList({});
  const banner = { banner_type: 'banner_category', banner_value: '12', banner_title: 'Fresh' } as const;
  store.dispatch(pressListBanner(banner));
  expect(pop).toHaveBeenCalledTimes(1);
  expect(opened).toEqual([['productsLists', expect.objectContaining({ idCategory: '12', title: 'Fresh', banner })]]);
});
