/*
 * Checks that a product whose `item_type` isn't that of the cart gets a disabled picker.
 */
import { screen } from '@testing-library/react-native';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setProductInfo } from '../product/product.actions';
import { ProductOptions } from './ProductOptions';

test('shows the chosen options of a list entry as read-only', () => {
  const store = makeStore();
  const custom_options = [{ label: 'Cut', value: 'Thinly sliced', option_value: '3011' }];
  store.dispatch(
    setProductInfo({ product_id: '7', name: 'Ham', measure_unit: 'KG', item_type: 'wishlist', custom_options }),
  );
  renderWithStore(store, <ProductOptions />);
  // `toMatchObject` also compares the length of arrays, so the picker must offer the saved choice
  // and no other row.
  const items = [expect.objectContaining({ label: 'Thinly sliced' })];
  expect(screen.getByLabelText('Cut').props).toMatchObject({ enabled: false, items });
});
