/*
 * Renders the product list screen with a real store and a fake backend, and checks what the
 * customer sees after searches, refreshes, failures and a change of the store. Tests replace
 * entries of the response object between steps, so the order of these changes and the user's
 * actions matters. Only the test with two lists uses the whole router; the others render the
 * screen alone, where it counts as focused.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import { renderWithStore } from '@/app/store/renderWithStore';
import { updateProductList } from '../filters/filters.actions';
import { FiltersTypes, setCategoryEntries, updateValueOption } from '../filters/filters.state';
import { setLoadingItemListState } from './productsList.state';
import { ProductsListsScreen } from './ProductsListsScreen';

// Most tests render the screen without the router.
jest.mock('@react-navigation/native', () => {
  const { use } = jest.requireActual('react');
  const actual = jest.requireActual('@react-navigation/native');
  // Without a navigation context, the real hook would throw. A mounted component keeps its context
  // or its lack of one, so the number of hooks doesn't change between renders.
  return { ...actual, useIsFocused: () => !use(actual.NavigationContext) || actual.useIsFocused() };
});
jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

afterEach(() => jest.restoreAllMocks());

/**
 * The name is also the product_id, so each name stands for a different product.
 */
const found = (name: string) => [200, { products: [{ product_id: name, name }] }] as const;

/**
 * Removes `readonly`, so that a test can replace a response halfway through.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

/**
 * Any previous scene other than 'search' makes the screen show a category.
 */
const listOf = (idCategory: string) => <ProductsListsScreen idCategory={idCategory} previousScene="categories" />;

/**
 * The screen submits the text from its state, so the change has to come before the submit.
 */
function search(term: string) {
  const field = screen.getByLabelText('Search products');
  fireEvent.changeText(field, term);
  fireEvent(field, 'submitEditing');
}

test('shows a failed search above the earlier results, with a retry button', async () => {
  const responses: Changing = { 'GET catalog/search': found('Milk') };
  const { store, names } = createTestApp(responses, 'productsLists');
  renderWithStore(store, <ProductsListsScreen previousScene="search" />);
  search('milk');
  await screen.findByText('1 results with "milk"');

  responses['GET catalog/search'] = [500, {}];
  search('bread');
  const retry = await screen.findByRole('button', { name: 'Retry' });
  expect(screen.getByText('Milk')).toBeTruthy();
  // The earlier product stays visible, but the summary has to go: its count would belong to the
  // earlier search.
  expect(screen.queryByText(/results with/)).toBeNull();

  responses['GET catalog/search'] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('1 results with "bread"');
  expect(screen.getByText('Bread')).toBeTruthy();
  // One request each for milk, the failed search for bread, and its retry.
  expect(names()).toHaveLength(3);
});

/**
 * Calls the handler directly in place of a pull gesture. The query throws unless there is exactly
 * one FlatList, so this works only while a single grid is mounted.
 */
const refresh = () => act(async () => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh());

test('Retry and a refresh keep the chosen filters, but not those of an earlier search', async () => {
  const categories = ['Fresh', 'Frozen'].map((name) => ({ category_id: name, name }));
  // Returns one product per category, such as "Fresh milk" and "Frozen milk". Which names are
  // visible then shows whether the category filter is still applied.
  const foundInBoth = (name: string) => {
    const products = categories.map(({ category_id }) => ({
      product_id: category_id,
      name: `${category_id} ${name}`,
      category_id,
    }));
    return [200, { products, categories }] as const;
  };
  const responses: Changing = { 'GET catalog/search': foundInBoth('milk') };
  const { store } = createTestApp(responses, 'productsLists');
  renderWithStore(store, <ProductsListsScreen previousScene="search" />);
  const fail = () => (responses['GET catalog/search'] = [500, {}]);
  search('milk');
  await screen.findByText('Frozen milk');
  // Checks the first category, Fresh, and applies it to the list, as the filter screen would.
  act(() => {
    const [fresh = {}] = store.getState().FiltersReducer.dataCategories;
    store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER, fresh, 0));
    store.dispatch(updateProductList());
  });

  // The list was loaded before this failure, so Retry refetches it with its filters. The response
  // contains both kinds of goat milk, but only the fresh one may appear.
  fail();
  await refresh();
  const retry = await screen.findByRole('button', { name: 'Retry' });
  responses['GET catalog/search'] = foundInBoth('goat milk');
  fireEvent.press(retry);
  await screen.findByText('Fresh goat milk');
  expect(screen.queryByText(/^Frozen/)).toBeNull();

  // This time a new search fails, so no list for bread has been loaded. The refresh must then load
  // it from scratch, without the Fresh filter of the milk search.
  fail();
  search('bread');
  await screen.findByRole('button', { name: 'Retry' });
  responses['GET catalog/search'] = foundInBoth('bread');
  await refresh();
  await screen.findByText('Frozen bread');
});

test('a search during a refresh hides the earlier results', async () => {
  const { store, hold } = createTestApp({ 'GET catalog/search': found('Milk') }, 'productsLists');
  renderWithStore(store, <ProductsListsScreen previousScene="search" />);
  search('milk');
  await screen.findByText('Milk');
  // Holding the response before the refresh keeps that request pending while the next search
  // starts.
  const respondMilk = hold('GET catalog/search');
  await refresh();
  const respondBread = hold('GET catalog/search');
  search('bread');
  // Checked without waiting: the old products must disappear at once, not when the response
  // arrives.
  expect(screen.queryByText('Milk')).toBeNull();
  // Without a response, the app would repeat the requests during a later test.
  respondMilk();
  respondBread();
  await act(flushPromises);
});

test("shows the error if a category can't be refreshed", async () => {
  const responses: Changing = { 'GET catalog/categories/1': found('Milk') };
  const { store } = createTestApp(responses, 'productsLists');
  renderWithStore(store, listOf('1'));
  await screen.findByText('Milk');
  // Without an entry, the fake backend lets the request fail.
  delete responses['GET catalog/categories/1'];
  await refresh();
  await screen.findByRole('button', { name: 'Retry' });
  screen.getByText('Milk');
});

test('keeps its own products, filters and sort order while another list is open', async () => {
  const { store, names } = createTestApp(
    { 'GET catalog/categories/1': found('Milk'), 'GET catalog/categories/2': found('Bread') },
    'productsLists',
  );
  // Sets the category filters that the previous screen would provide. The list reads them when it
  // mounts, so this has to come before the route.
  const offer = (label: string) => store.dispatch(setCategoryEntries([{ category_id: label, label, enable: false }]));
  offer('Fresh');
  await loadScreens();
  renderWithStore(store, <AppRouter />);
  await act(async () => RouteManager.route('productsLists', { idCategory: '1' }));
  await screen.findByText('Milk');
  const [fresh = {}] = store.getState().FiltersReducer.dataCategories;
  const [, byName = {}] = store.getState().FiltersReducer.dataOrder;
  act(() => {
    store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER, fresh, 0));
    store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_FILTER_ORDER, byName, 1));
    // The customer adds the product to the cart, and leaves before the response.
    store.dispatch(setLoadingItemListState('Milk', true));
  });
  // The second list replaces the filters in the state with its own, so Fresh can only come back if
  // the first list has kept it.
  await act(async () => {
    offer('Sliced');
    RouteManager.route('productsLists', { idCategory: '2' });
  });
  await screen.findByText('Bread');
  // Its grid stays as it is. Otherwise, it would be at the top again.
  screen.getByText('Milk', { includeHiddenElements: true });
  act(RouteManager.pop);
  await screen.findByText('Milk');
  // Still two requests: going back restores the first list without fetching it again.
  expect(names()).toEqual(['1', '2'].map((id) => `GET catalog/categories/${id}`));
  const { FiltersReducer, ProductsListReducer } = store.getState();
  expect(FiltersReducer.dataCategories).toMatchObject([{ label: 'Fresh', enable: true }]);
  expect(FiltersReducer.dataOrder.find(({ enable }) => enable)).toMatchObject({ title_native: 'name_asc' });
  // The product was marked as loading when its list was left. A restored list must not keep that
  // mark.
  expect(ProductsListReducer.data).toMatchObject([{ loading: false }]);
});

test('refetches the products if the login changes the store', async () => {
  const responses: Changing = { 'GET catalog/categories/1': found('Milk') };
  const { store } = createTestApp(responses, 'productsLists');
  renderWithStore(store, listOf('1'));
  await screen.findByText('Milk');
  responses['GET catalog/categories/1'] = found('Goat milk');
  // The store code is part of the key by which the screen recognises its list. A new code means
  // that the list is no longer its own, so it loads again. `void` keeps the callback from
  // returning a value to `act`.
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await screen.findByText('Goat milk');
});
