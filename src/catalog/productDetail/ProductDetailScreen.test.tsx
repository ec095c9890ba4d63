import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { getJsonProducts } from '../product/requestLines';
import { showProduct } from '../productsList/productCard.actions';
import { ProductDetailScreen } from './ProductDetailScreen';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

afterEach(() => jest.restoreAllMocks());

test('shows its own product again, with the chosen quantity, after another product was opened above', async () => {
  const { store, sent } = createTestApp({}, 'productDetail');
  store.dispatch(showProduct({ product_id: '8', sku: 'milk', name: 'Milk', measure_unit: 'UN' }));
  const { rerender } = renderWithStore(store, <ProductDetailScreen />);
  fireEvent.press(screen.getByRole('button', { name: '+, Milk' }));
  mockIsFocused = false;
  rerender(<ProductDetailScreen />);
  act(() => void store.dispatch(showProduct({ product_id: '9', sku: 'crisps', name: 'Crisps', measure_unit: 'UN' })));
  mockIsFocused = true;
  rerender(<ProductDetailScreen />);
  expect(screen.getByRole('button', { name: 'Add, Milk' })).toBeTruthy();
  expect(getJsonProducts(store.getState().ProductReducer)).toMatchObject([{ product_id: '8', qty: '2' }]);
  expect(sent).toEqual([]);
});

test('shows the new price if the login changes the store', async () => {
  const milk = { product_id: '8', sku: 'milk', name: 'Milk' };
  const { store } = createTestApp({ 'GET catalog/product/8': [200, { ...milk, price: '1,20 €' }] }, 'productDetail');
  store.dispatch(showProduct({ ...milk, price: '0,90 €' }));
  renderWithStore(store, <ProductDetailScreen />);
  await screen.findByText('0,90 €');
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await screen.findByText('1,20 €');
});
