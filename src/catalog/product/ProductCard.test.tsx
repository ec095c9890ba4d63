/*
 * Tests the product card against a real store with fake responses, and the quantity stepper alone
 * where the navigation scene must be faked. Most tests put a line in the cart, press or type
 * through accessible labels, then compare the screen with the store. Fake timers run throughout,
 * so delayed work happens only when a test advances the clock or a testing helper does so while it
 * waits.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ContextType } from 'react';
import { AppState, type EmitterSubscription, Keyboard, type NativeEventSubscription } from 'react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { tapEvent } from '@/ui/kit/tapEvent.fake';
import { getCartLines } from '../cart/cart.lines';
import { type CartItem, setCartInfo } from '../cart/cart.state';
import { ProductCard } from './ProductCard';
import type { Product } from './product.state';
import { QuantityStepper } from './QuantityStepper';

const milk: Product = { product_id: '1', sku: 'M1', name: 'Milk', measure_unit: 'UN' };
/**
 * The minimum is 2, which decides the buttons and the lowest typed quantity in the tests below.
 * Quantities are strings, as in the cart's state.
 */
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

/**
 * Signs the customer in and fills the cart before rendering, so the card's first render already
 * has its line. Without `line` the cart is empty.
 */
function renderCard(product: Product, line?: CartItem, responses: FakeResponses = {}) {
  const app = createTestApp(responses, 'productsLists');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo({ items: line ? [line] : [] }));
  renderWithStore(app.store, <ProductCard product={product} />);
  act(() => jest.advanceTimersByTime(1000));
  // Reads the quantity from the store, not from the screen. It is undefined when the cart is
  // empty.
  return { ...app, quantity: () => getCartLines(app.store.getState().CartReducer)[0]?.qty };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }), tapEvent);
/**
 * Lists the visible buttons in the fixed order of this array, not in their order on the screen.
 */
const controls = () =>
  ['Add', 'Added', 'Remove article', '−', '+'].filter((name) =>
    screen.queryByRole('button', { name: `${name}, Milk` }),
  );

beforeEach(() => jest.useFakeTimers());
// Also undoes the spies on the keyboard, the app's state and the clock, which would otherwise leak
// into the next test.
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
])('the card has the right buttons for a product %s', (_, more, qty, names) => {
  renderCard({ ...milk, ...more }, qty ? inCart(qty) : undefined);
  expect(controls()).toEqual(names);
});

test('counts every tap, even while a request with an earlier quantity is pending', async () => {
  const { quantity } = renderCard(milk, inCart('2'));
  // This promise never settles, so a request stays pending for the rest of the test.
  jest.mocked(global.fetch).mockReturnValue(new Promise(() => {}));
  press('+, Milk');
  // Leaves time for the request with quantity 3 to start. The next two taps must still count from
  // 3, which gives 5.
  await act(() => jest.advanceTimersByTimeAsync(1500));
  press('+, Milk');
  press('+, Milk');
  expect(quantity()).toBe('5');
  expect(screen.getByText('5 uns.', { includeHiddenElements: true })).toBeTruthy();
});

test('applies a typed quantity once, when the field loses the focus', () => {
  const { quantity } = renderCard(milk, inCart('4'));
  const field = screen.getByLabelText('Quantity, Milk');
  // Pairs the text in the field with the quantity in the store, to show when the two differ.
  const seen = () => [field.props.value, quantity()];
  fireEvent(field, 'focus');
  // Even five seconds after each change the store keeps 4: a half-typed 1, on the way to 12, must
  // not reach the cart.
  for (const text of ['', '1', '12']) {
    fireEvent.changeText(field, text);
    act(() => jest.advanceTimersByTime(5000));
    expect(seen()).toEqual([text, '4']);
  }
  fireEvent(field, 'blur');
  expect(seen()).toEqual(['12', '12']);
  // A typed 1 is below the minimum of 2, so both the field and the cart end at 2.
  fireEvent.changeText(field, '1');
  fireEvent(field, 'blur');
  expect(seen()).toEqual(['2', '2']);
  // No blur happens here: the press must first apply the typed 7 and then add one, which gives 8.
  fireEvent.changeText(field, '7');
  press('+, Milk');
  expect(seen()).toEqual(['8', '8']);
});

test.each(['the scene is covered', 'the scene is closed', 'the keyboard closes', 'the customer leaves the app'])(
  'applies a typed quantity once when %s',
  (change) => {
    // The three lists collect the listeners that the stepper registers, so that the test can call
    // them itself at the chosen moment.
    const onBlur: (() => void)[] = [];
    const addListener = (_: string, listener: () => void) => {
      onBlur.push(listener);
      return () => {};
    };
    const onHide: (() => void)[] = [];
    const onLeave: (() => void)[] = [];
    jest.spyOn(Keyboard, 'addListener').mockImplementation((_, listener) => {
      onHide.push(listener as () => void);
      return { remove: () => {} } as EmitterSubscription;
    });
    jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
      onLeave.push(() => listener('background'));
      return { remove: () => {} } as NativeEventSubscription;
    });
    const scene = { isFocused: () => true, addListener } as unknown as ContextType<typeof NavigationContext>;
    const app = createTestApp({}, 'productsLists');
    const seen: string[] = [];
    // `value` stays at 4 after the text is applied, so the stepper can't rely on a new value to
    // know that it has already applied 12.
    const typing = { value: '4', onType: (text: string) => void seen.push(text) };
    renderWithStore(
      app.store,
      <NavigationContext.Provider value={scene}>
        <QuantityStepper
          label="4"
          name="Milk"
          onDecrease={jest.fn()}
          onIncrease={jest.fn()}
          spokenLabel="4"
          typing={typing}
        />
      </NavigationContext.Provider>,
    );
    fireEvent.changeText(screen.getByLabelText('Quantity, Milk'), '12');
    // A closed scene has no entry here: no listener is called, and the text must be applied by the
    // unmount below.
    const listeners = {
      'the scene is covered': onBlur,
      'the keyboard closes': onHide,
      'the customer leaves the app': onLeave,
    }[change];
    act(() => listeners?.forEach((call) => call()));
    expect(seen).toEqual(listeners ? ['12'] : []);
    screen.unmount();
    // In the other cases the text was applied before the unmount, which must not apply it a second
    // time.
    expect(seen).toEqual(['12']);
  },
);

test('adds a product once despite a double tap, and removes it when 0 is typed', async () => {
  // Stops the clock: the app would refetch a cart that isn't new.
  jest.spyOn(Date, 'now').mockReturnValue(0);
  const cart = { items: [inCart('2')] };
  const { names } = renderCard(milk, undefined, {
    'POST cart/products': [200, cart],
    'POST cart/products/remove': [200, { items: [] }],
  });
  // Both taps come before the response, and only one request to add may result.
  press('Add, Milk');
  press('Add, Milk');
  const field = await screen.findByLabelText('Quantity, Milk');
  press('Remove article, Milk');
  expect(controls()).toEqual(['Remove article', '+']);
  fireEvent.changeText(field, '0');
  fireEvent(field, 'blur');
  // A busy card can show "Add" too, so the wait also requires an enabled button before the
  // requests are counted.
  await screen.findByRole('button', { name: 'Add, Milk', disabled: false });
  expect(names()).toEqual(['POST cart/products', 'POST cart/products/remove']);
});
