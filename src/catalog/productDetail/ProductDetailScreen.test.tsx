import { act, screen } from '@testing-library/react-native';
import { setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { showProduct } from '../productsList/productCard.actions';
import { ProductDetailScreen } from './ProductDetailScreen';

test('shows the new price if the login changes the store', async () => {
  const milk = { product_id: '8', sku: 'milk', name: 'Milk' };
  const { store } = createTestApp({ 'GET catalog/product/8': [200, { ...milk, price: '1,20 €' }] }, 'productDetail');
  store.dispatch(showProduct({ ...milk, price: '0,90 €' }));
  renderWithStore(store, <ProductDetailScreen />);
  await screen.findByText('0,90 €');
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await screen.findByText('1,20 €');
});
