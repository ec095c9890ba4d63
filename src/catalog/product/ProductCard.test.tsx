import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp } from '@/api/backend.fake';
import { type CartItem, setCartInfo, setLoadingItemState } from '../cart/cart.state';
import { ProductCard } from './ProductCard';
import type { Product } from './product.state';

const milk: Product = { product_id: '1', sku: 'M1', name: 'Milk', measure_unit: 'UN' };
const inCart = (qty: string, more: Partial<CartItem> = {}): CartItem => ({
  item_id: '90',
  product_id: '1',
  sku: 'M1',
  name: 'Milk',
  measure_unit: 'UN',
  min_order_qty: '2',
  qty,
  ...more,
});

function draw(product: Product, line?: CartItem, answers: Answers = {}) {
  const app = openApp(answers, 'productsLists');
  app.store.dispatch(setUserAccessToken('token'));
  if (line) app.store.dispatch(setCartInfo({ items: [line] }));
  render(
    <Provider store={app.store}>
      <ProductCard product={product} />
    </Provider>,
  );
  return { ...app, quantity: () => app.store.getState().CartReducer.cart?.items?.[0]?.qty };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const controls = () =>
  ['Add', 'Added', 'Remove article', '−', '+'].filter((name) =>
    screen.queryByRole('button', { name: `${name}, Milk` }),
  );

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[string, Partial<Product>, string | undefined, string[]]>([
  ['not in the cart', {}, undefined, ['Add']],
  ['at its minimum', {}, '2', ['Remove article', '+']],
  ['above its minimum', {}, '3', ['−', '+']],
  ['with options', { has_options: true }, '3', ['Added']],
  ['sold by weight', { measure_unit: 'KG' }, '0.300', ['Added']],
])('a product %s', (_, more, qty, names) => {
  draw({ ...milk, ...more }, qty ? inCart(qty) : undefined);
  expect(controls()).toEqual(names);
});

test('every tap counts, also while an earlier quantity is being sent', () => {
  jest.useFakeTimers();
  const { store, quantity } = draw(milk, inCart('2'));
  press('+, Milk');
  act(() => void store.dispatch(setLoadingItemState('1', true)));
  press('+, Milk');
  press('+, Milk');
  expect(quantity()).toBe('5');
  expect(screen.getByText('5 uns.')).toBeTruthy();
});

test('the field keeps what is being typed, and then shows what counts', async () => {
  jest.useFakeTimers();
  const { quantity } = draw(milk, inCart('4'));
  const field = screen.getByLabelText('Quantity, Milk');
  const seen = (text: string) => {
    fireEvent.changeText(field, text);
    return [field.props.value, quantity()];
  };
  fireEvent(field, 'focus');
  expect(seen('')).toEqual(['', '4']);
  expect(seen('1')).toEqual(['1', '2']);
  expect(seen('12')).toEqual(['12', '12']);
  expect(seen('1')).toEqual(['1', '2']);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(field.props.value).toBe('2');
});

test('a product is added once, however often it is tapped, and 0 takes it out again', async () => {
  const cart = { items: [inCart('2')] };
  const { names } = draw(milk, undefined, {
    'POST cart/products': [200, cart],
    'POST cart/products/remove': [200, { items: [] }],
  });
  press('Add, Milk');
  press('Add, Milk');
  fireEvent.changeText(await screen.findByLabelText('Quantity, Milk'), '0');
  await screen.findByRole('button', { name: 'Add, Milk', disabled: false });
  expect(names()).toEqual(['POST cart/products', 'POST cart/products/remove']);
});
