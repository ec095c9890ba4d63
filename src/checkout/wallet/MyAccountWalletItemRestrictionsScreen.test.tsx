import { screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { setWalletState } from '@/loyalty/wallet/wallet.state';
import { MyAccountWalletItemRestrictionsScreen } from './MyAccountWalletItemRestrictionsScreen';

test("shows the weight or the number of each product that a card can't pay for", async () => {
  const items = [
    { item_id: '1', product_id: '1', name: 'Bananas', qty: '0.400', measure_unit: 'KG' },
    { item_id: '2', product_id: '2', name: 'Milk', qty: '3' },
  ];
  const { store } = createTestApp({ 'GET cart': [200, { items }] });
  store.dispatch(setUserAccessToken('token'));
  await store.dispatch(apiGetCart());
  const restrictions = items.map(({ item_id }) => ({ quote_item_id: item_id }));
  store.dispatch(setWalletState({ prop: 'restrictedProductsData', value: restrictions }));
  renderWithStore(store, <MyAccountWalletItemRestrictionsScreen />);
  for (const quantity of ['400grs', '3 uds']) screen.getByText(quantity);
});
