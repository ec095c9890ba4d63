import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { type Answers, openApp } from '@/api/backend.fake';
import { setCategoryEntries } from '../filters/filters.state';
import { ProductsListsScreen } from './ProductsListsScreen';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

afterEach(() => {
  mockIsFocused = true;
  jest.restoreAllMocks();
});

const found = (name: string) => [200, { products: [{ product_id: name, name }] }] as const;

type Changing = { -readonly [Name in keyof Answers]: Answers[Name] };

function search(term: string) {
  const field = screen.getByLabelText('Search products');
  fireEvent.changeText(field, term);
  fireEvent(field, 'submitEditing');
}

test('a search that fails says so over what was found before, and can be tried again', async () => {
  const answers: Changing = { 'GET catalog/search': found('Milk') };
  const { store, names } = openApp(answers, 'productsLists');
  render(
    <Provider store={store}>
      <ProductsListsScreen previousScene="search" />
    </Provider>,
  );
  search('milk');
  await screen.findByText('1 results with "milk"');

  answers['GET catalog/search'] = [500, {}];
  search('bread');
  const retry = await screen.findByRole('button', { name: 'Retry' });
  expect(screen.getByText('Milk')).toBeTruthy();
  expect(screen.queryByText(/results with/)).toBeNull();

  answers['GET catalog/search'] = found('Bread');
  fireEvent.press(retry);
  await screen.findByText('1 results with "bread"');
  expect(screen.getByText('Bread')).toBeTruthy();
  expect(names()).toHaveLength(3);
});

test('a list that was left for another one has its own products and categories when it is shown again', async () => {
  const { store, names } = openApp(
    { 'GET catalog/categories/1': found('Milk'), 'GET catalog/categories/2': found('Bread') },
    'productsLists',
  );
  const offer = (label: string) => store.dispatch(setCategoryEntries([{ category_id: label, label, enable: false }]));
  const draw = (idCategory: string) => (
    <Provider store={store}>
      <ProductsListsScreen idCategory={idCategory} previousScene="categories" />
    </Provider>
  );
  offer('Fresh');
  const first = render(draw('1'));
  await first.findByText('Milk');
  mockIsFocused = false;
  first.rerender(draw('1'));
  act(() => void offer('Sliced'));
  mockIsFocused = true;
  const second = render(draw('2'));
  await second.findByText('Bread');
  second.unmount();
  first.rerender(draw('1'));
  await first.findByText('Milk');
  first.rerender(draw('1'));
  expect(names()).toEqual(['1', '2', '1'].map((id) => `GET catalog/categories/${id}`));
  expect(store.getState().FiltersReducer.dataCategories.map(({ label }) => label)).toEqual(['Fresh']);
});
