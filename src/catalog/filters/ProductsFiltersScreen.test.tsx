/*
 * Tests the filter screen against a store: `open` fills it and renders the screen, then each test
 * taps an entry, unmounts the screen and reads the resulting list. The unmount is essential,
 * because the screen updates the list only in the cleanup of its effect.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { getListRecipesSuccess } from '@/content/recipes/recipes.state';
import { getProductListSuccess } from '../productsList/productsList.state';
import { ProductsFiltersScreen } from './ProductsFiltersScreen';
import { updateTagAndBrandFilters } from './filters.actions';
import type { FilterGroupKey } from './filters.rules';

const brands = [{ id: '81', code: 'brand', options: ['1', '2'].map((value) => ({ value, label: `Brand ${value}` })) }];
/**
 * Names run against positions: "Milk 9", "Milk 8", "Milk 7" at 0, 1, 2. Sorting by name therefore
 * reverses the list visibly. Brand 1 belongs to the first and last product, so filtering by it
 * leaves a gap in the middle.
 */
const products = ['1', '2', '1'].map((brand, index) => ({
  product_id: String(index),
  name: `Milk ${9 - index}`,
  position: index,
  attributes: [{ attribute_id: '81', option_values: [brand] }],
}));
const posts = ['Soups', 'Sweets'].map((label, id) => ({ post_id: id, categories: [label] }));

afterEach(() => jest.restoreAllMocks());

function open(option: FilterGroupKey) {
  const app = createTestApp({}, 'productsFilters');
  const { dispatch } = app.store;
  dispatch(setAppState({ prop: 'attributes', value: brands }));
  dispatch(getProductListSuccess({ products }));
  // Must follow the two dispatches above, since it builds the brand entries from the attributes
  // and products already in the store.
  dispatch(updateTagAndBrandFilters());
  dispatch(getListRecipesSuccess({ posts }));
  renderWithStore(app.store, <ProductsFiltersScreen option={option} />);
  return app;
}

// The third value tells whether the tap itself closes the screen: several brands can be selected,
// but only one sort order.
test.each<[FilterGroupKey, string, boolean, string[]]>([
  ['brand', 'Brand 1', false, ['Milk 9', 'Milk 7']],
  ['filter', 'Name (A-Z)', true, ['Milk 7', 'Milk 8', 'Milk 9']],
])('applies a choice in the group "%s" when the screen closes', (option, entry, closes, names) => {
  const { store, pop } = open(option);
  fireEvent.press(screen.getByText(entry));
  expect(pop).toHaveBeenCalledTimes(closes ? 1 : 0);
  screen.unmount();
  expect(store.getState().ProductsListReducer.data.map(({ name }) => name)).toEqual(names);
});

test('lets the list scroll to its top only if the products have changed', () => {
  // Opens the screen anew for each entry, so that the second choice does not build on the first.
  const scrolls = ['Default', 'Name (A-Z)'].map((entry) => {
    const { store } = open('filter');
    fireEvent.press(screen.getByText(entry));
    screen.unmount();
    return store.getState().ProductsListReducer.reloadList;
  });
  // "Default" leaves the products in their loaded order, so the counter stays at 0. "Name (A-Z)"
  // reverses them, which raises it to 1.
  expect(scrolls).toEqual([0, 1]);
});

test('filters recipes by their own categories', () => {
  const { store } = open('recipes');
  fireEvent.press(screen.getByText('Sweets'));
  screen.unmount();
  expect(store.getState().RecipesReducer.dataRecipes).toEqual([posts[1]]);
});
