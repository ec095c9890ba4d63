import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, settle } from '@/api/backend.fake';
import { type AppState, setAppState } from '@/app/configuration/app.state';
import { setProductInfo } from '../product/product.actions';
import { CartScreen } from './CartScreen';
import { type Cart, type CartItem, setCartInfo } from './cart.state';

const line = (name: string, more: Partial<CartItem> = {}): CartItem => ({
  item_id: `line of ${name}`,
  product_id: name,
  sku: name,
  name,
  qty: '3',
  measure_unit: 'UN',
  ...more,
});
const milk = line('Milk');
const ham = line('Ham', { measure_unit: 'KG', qty: '0.300', has_options: true });

const READ = 'GET cart';

type Options = { cart?: Cart; answers?: Answers; isGuest?: boolean; config?: Partial<AppState> };

async function open({ cart, answers, isGuest, config = {} }: Options) {
  const app = openApp({ [READ]: [200, cart ?? {}], ...answers }, 'cart');
  const { dispatch } = app.store;
  if (!isGuest) dispatch(setUserAccessToken('token'));
  if (cart) dispatch(setCartInfo(cart));
  for (const [prop, value] of Object.entries(config)) dispatch(setAppState({ prop, value } as never));
  render(
    <Provider store={app.store}>
      <SafeAreaInsetsContext.Provider value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
        <CartScreen />
      </SafeAreaInsetsContext.Provider>
    </Provider>,
  );
  await act(settle);
  return app;
}

const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await act(settle);
};
const isThere = (name: string | RegExp) => screen.queryByRole('button', { name }) !== null;

afterEach(() => jest.restoreAllMocks());

test('a guest sees nothing of the cart that is still stored', async () => {
  const { names } = await open({ cart: { items: [milk] }, isGuest: true });
  expect(screen.getByText("You haven't add products to your cart yet")).toBeTruthy();
  expect([isThere('Milk'), isThere('Clear'), isThere('Make an Order')]).toEqual([false, false, false]);
  expect(names()).toEqual([]);
});

test('a cart that could not be read is not called empty', async () => {
  const answers: { -readonly [Name in keyof Answers]: Answers[Name] } = { [READ]: [400, {}] };
  await open({ answers });
  expect(screen.queryByText("You haven't add products to your cart yet")).toBeNull();
});

test.each([
  ['a discount', { total_discount_amount: '-1,00 €', discount_description: '3 for 2' }, 'See discounts', true],
  ['a discount without a name', { total_discount_amount: '-1,00 €' }, 'See discounts', false],
  ['an anniversary', { extra_info: [{ code: 'anniversary', info: [{ key: 'qty', value: '2 cards' }] }] }, '2 cards', true],
  ['99 points', { items: [line('Milk', { has_vemitos: true, vemitos_qty: '99' })] }, '99 Vemitos', true],
  ['100 points', { items: [line('Milk', { has_vemitos: true, vemitos_qty: '100' })] }, '1 vemito x 100 g', true],
])('%s', async (_, cart, text, isShown) => {
  await open({ cart: { items: [milk], ...cart } });
  expect(screen.queryByText(text) !== null).toBe(isShown);
});
