/*
 * Checks how the product reducer replaces options with their chosen values, and how it sets a
 * field while no product is stored. Actions go straight to the reducer, so no store is needed.
 */
import { ProductReducer, setCustomOptionInit, setCustomOptionValue, setProductDetailsState } from './product.state';

const { reducer, initial } = ProductReducer;
const size = { id: '1', label: 'Size', options: [] };
const cut = { id: '2', label: 'Cut', options: [] };
const piece = { product_id: '7', measure_unit: 'UN' as const };

test.each([
  ['its options', { measure_unit: 'KG' as const, product_options: { custom_options: [size, cut] } }, [size, cut]],
  [
    'its child products, if it is sold by weight',
    { measure_unit: 'KG' as const, product_options: { custom_options: [size], grouped_options: [piece] } },
    [piece],
  ],
  ['no options', {}, []],
])('a product offers %s, with no value chosen', (_, product, options) => {
  // Leaves an old value behind; otherwise the row without options would pass even if the values
  // were never cleared.
  const before = reducer(initial, setCustomOptionValue(0, 'large'));
  const state = reducer(before, setCustomOptionInit(product));
  expect(state.dataCustomOptions).toEqual(options);
  expect(state.dataCustomOptionsValues).toEqual(options.map(() => ''));
});

test('a field can be set before a product is loaded', () => {
  // `data` is still null, so the reducer first creates a product with an empty id and name.
  const state = reducer(initial, setProductDetailsState({ prop: 'item_id', value: '12' }));
  expect(state.data?.item_id).toBe('12');
});
