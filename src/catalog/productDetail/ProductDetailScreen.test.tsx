/*
 * Renders the detail screen with a store whose backend is faked, and checks how the screen behaves
 * when something else changes the shared state: another product, another store or a pending cart
 * request. Each test puts a product into the state with `showProduct` before it renders, as a tap
 * on a card would. The recorded requests show what was fetched or changed, and in which order.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { putLines } from '../cart/addToCart.actions';
import { setCartInfo } from '../cart/cart.state';
import { getJsonProducts } from '../product/requestLines';
import { showProduct } from '../productsList/productCard.actions';
import { ProductDetailScreen } from './ProductDetailScreen';

/**
 * The mocked hook reads this variable at each call, so a new value takes effect with the next
 * `rerender`. Jest moves `jest.mock` above the imports and lets its factory use outer variables
 * only if their names start with `mock`.
 */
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
  // The order matters: the screen loses focus first, then the other product replaces the shared
  // state, and only then does the focus return.
  mockIsFocused = false;
  rerender(<ProductDetailScreen />);
  act(() => void store.dispatch(showProduct({ product_id: '9', sku: 'crisps', name: 'Crisps', measure_unit: 'UN' })));
  mockIsFocused = true;
  rerender(<ProductDetailScreen />);
  expect(screen.getByRole('button', { name: 'Add, Milk' })).toBeTruthy();
  expect(getJsonProducts(store.getState().ProductReducer)).toMatchObject([{ product_id: '8', qty: '2' }]);
  // The page comes back from memory, so neither opening nor returning sends a request.
  expect(sent).toEqual([]);
});

test('shows the new price if the login changes the store', async () => {
  const milk = { product_id: '8', sku: 'milk', name: 'Milk' };
  const { store } = createTestApp({ 'GET catalog/product/8': [200, { ...milk, price: '1,20 €' }] }, 'productDetail');
  // The card's price differs from the backend's, so finding 1,20 € proves that the product was
  // fetched after the change of store.
  store.dispatch(showProduct({ ...milk, price: '0,90 €' }));
  renderWithStore(store, <ProductDetailScreen />);
  await screen.findByText('0,90 €');
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await screen.findByText('1,20 €');
});

test('removes the product even if another change of the cart is pending', async () => {
  const milk = { product_id: '8', sku: 'milk', name: 'Milk', measure_unit: 'UN' } as const;
  const line = { ...milk, item_id: '80', qty: '2' };
  const { store, hold, names } = createTestApp(
    { 'PUT cart/products': [200, { items: [line] }], 'POST cart/products/remove': [200, { items: [] }] },
    'productDetail',
  );
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCartInfo({ items: [line] }));
  store.dispatch(showProduct(milk));
  renderWithStore(store, <ProductDetailScreen />);
  // The answer to the PUT is held back until `respond()` is called, so the remove button is
  // pressed while that change is still pending.
  const respond = hold('PUT cart/products');
  act(() => void store.dispatch(putLines([{ ...line, options: [] }])));
  fireEvent.press(screen.getByRole('button', { name: 'Remove article, Milk' }));
  respond();
  await screen.findByRole('button', { name: 'Add, Milk' });
  expect(names()).toEqual(['PUT cart/products', 'POST cart/products/remove']);
});
