/*
 * Renders the cart button with a new store per case and checks its badge. The first table ties the
 * product count to the badge text and to the button's accessible name, the second ties the postal
 * code and the sale flag to the badge color. The state is dispatched before the render, so the
 * checks see the first output.
 */
import { setUserDataProps } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCartItemState } from '@/catalog/cart/cart.state';
import { Colors } from '@/ui/theme/colors';
import { CartButton } from './CartButton';

const onPress = () => undefined;

function draw(store: ReturnType<typeof makeStore>) {
  return renderWithStore(store, <CartButton onPress={onPress} />);
}

it.each([
  [undefined, null],
  [0, null],
  [1, '1'],
  [99, '99'],
  [100, '+99'],
  [250, '+99'],
])('for %s products in the cart, the badge shows %s', (total_items_qty, text) => {
  const store = makeStore();
  store.dispatch(setCartItemState({ prop: 'cart', value: { total_items_qty } }));
  const view = draw(store);
  expect(view.queryByText(/\d/)?.props.children ?? null).toBe(text);
  // A null text joins as an empty string, so the name 'Cart ' is trimmed to 'Cart'; 100 products
  // give 'Cart +99'.
  expect(view.getByRole('button', { name: ['Cart', text].join(' ').trim() })).toBeTruthy();
});

it.each([
  ['', false, Colors.primary],
  ['35001', false, Colors.primaryOrange],
  ['35001', true, Colors.black],
])(
  'with the express postal code "%s" and the seasonal sale %s, the badge has the color %s',
  (corrivelaPostcode, isSale, color) => {
    const store = makeStore();
    store.dispatch(setCartItemState({ prop: 'cart', value: { total_items_qty: 3 } }));
    store.dispatch(setUserDataProps({ prop: 'postalCode', value: corrivelaPostcode }));
    store.dispatch(setAppState({ prop: 'corrivelaPostcode', value: corrivelaPostcode }));
    store.dispatch(setAppState({ prop: 'blackFridayStore', value: isSale }));
    // The color isn't on the text itself but on the view around it, two parents up.
    expect(draw(store).getByText('3').parent?.parent).toHaveStyle({ backgroundColor: color });
  },
);
