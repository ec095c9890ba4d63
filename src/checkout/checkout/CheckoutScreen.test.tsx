import { act } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { CheckoutScreen } from './CheckoutScreen';

let mockIsShown = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsShown,
  usePreventRemove: () => {},
}));

test('the checkout closes when the customer returns to it and another device has ordered the cart', async () => {
  const { store, opened } = createTestApp({}, 'checkout');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCartInfo({ items: [{ item_id: '1', product_id: '1', name: 'Milk', qty: '1' }] }));
  const { rerender } = renderWithStore(store, <CheckoutScreen />);
  const setShown = async (isShown: boolean) => {
    mockIsShown = isShown;
    await act(async () => rerender(<CheckoutScreen />));
  };
  await setShown(false);
  await act(async () => store.dispatch(setCartInfo({ items: [] })));
  expect(opened).toEqual([]);
  await setShown(true);
  expect(opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
});
