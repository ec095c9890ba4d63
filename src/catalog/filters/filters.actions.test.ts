/*
 * Loads a configuration with unusual `custom_filters` through the real action and checks that
 * loading completes and which sort orders result.
 */
import { createTestApp } from '@/api/backend.fake';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';

afterEach(() => jest.restoreAllMocks());

const cheapest = { title_native: 'price_asc', title_custom: 'Cheapest' };

test.each([
  ['a list with a null entry', [null, cheapest], ['Cheapest']],
  ['an empty object', {}, []],
  ['an object with numeric keys', { 1: cheapest }, []],
])('the app starts even if the configured sort orders are %s', async (_, custom_filters, selected) => {
  // `custom_filters` takes its value from the table row, while the rest of the response stays the
  // same.
  const catalog_config = { is_active: true, custom_filters };
  const { store } = createTestApp({ 'GET config/info': [200, { images_base_host: 'images', catalog_config }] });
  expect((await store.dispatch(apiGetGlobalConfig())).is).toBe('done');
  const { baseCustomDataOrder, dataOrder } = store.getState().FiltersReducer;
  expect(baseCustomDataOrder.map(({ label }) => label)).toEqual(selected);
  // With one configured order the list has one entry. With none, `0 || 7` expects the seven
  // built-in orders.
  expect(dataOrder).toHaveLength(selected.length || 7);
});
