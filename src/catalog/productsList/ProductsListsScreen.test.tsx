import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import { renderWithStore } from '@/app/store/renderWithStore';
import { FiltersTypes, setCategoryEntries, updateValueOption } from '../filters/filters.state';
import { ProductsListsScreen } from './ProductsListsScreen';

// Most tests render the screen without the router.
jest.mock('@react-navigation/native', () => {
  const { use } = jest.requireActual('react');
  const actual = jest.requireActual('@react-navigation/native');
  return { ...actual, useIsFocused: () => !use(actual.NavigationContext) || actual.useIsFocused() };
});
jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

afterEach(() => jest.restoreAllMocks());

const found = (name: string) => [200, { products: [{ product_id: name, name }] }] as const;

type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

const listOf = (idCategory: string) => <ProductsListsScreen idCategory={idCategory} previousScene="categories" />;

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
  expect(screen.queryByText(/results with/)).toBeNull();

  responses['GET catalog/search'] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('1 results with "bread"');
  expect(screen.getByText('Bread')).toBeTruthy();
  expect(names()).toHaveLength(3);
});

test('restores its own products and the chosen filters after another list was open', async () => {
  const { store, names } = createTestApp(
    { 'GET catalog/categories/1': found('Milk'), 'GET catalog/categories/2': found('Bread') },
    'productsLists',
  );
  const offer = (label: string) => store.dispatch(setCategoryEntries([{ category_id: label, label, enable: false }]));
  offer('Fresh');
  await loadScreens();
  renderWithStore(store, <AppRouter />);
  await act(async () => RouteManager.route('productsLists', { idCategory: '1' }));
  await screen.findByText('Milk');
  const [fresh = {}] = store.getState().FiltersReducer.dataCategories;
  act(() => void store.dispatch(updateValueOption(FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER, fresh, 0)));
  await act(async () => {
    offer('Sliced');
    RouteManager.route('productsLists', { idCategory: '2' });
  });
  await screen.findByText('Bread');
  act(RouteManager.pop);
  await screen.findByText('Milk');
  expect(names()).toEqual(['1', '2'].map((id) => `GET catalog/categories/${id}`));
  expect(store.getState().FiltersReducer.dataCategories).toMatchObject([{ label: 'Fresh', enable: true }]);
});

test('refetches the products if the login changes the store', async () => {
  const responses: Changing = { 'GET catalog/categories/1': found('Milk') };
  const { store } = createTestApp(responses, 'productsLists');
  renderWithStore(store, listOf('1'));
  await screen.findByText('Milk');
  responses['GET catalog/categories/1'] = found('Goat milk');
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await screen.findByText('Goat milk');
});
