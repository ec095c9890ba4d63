/*
 * Runs the recipe screens in the real router and store, with a fake backend. `open` starts the app
 * on the list, and each test goes on from there through presses, routes or dispatched actions. The
 * queries with `getBy` throw if nothing matches, so they are assertions even without `expect`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { loadScreens } from '@/app/router/lazyScreen';
import { renderWithStore } from '@/app/store/renderWithStore';
import { updateRecipeList } from '@/catalog/filters/postLists.actions';
import { updateDataRecipesFilter } from './recipes.state';

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

afterEach(() => jest.restoreAllMocks());

/**
 * The label is also the id, so the first post is fetched from `recipe/Soups`.
 */
const posts = ['Soups', 'Sweets'].map((label) => ({ post_id: label, title: `${label} for all`, categories: [label] }));
/**
 * Sold by weight, so its row has the panel and not the stepper.
 */
const potatoes = { product_id: '7', name: 'Potatoes', measure_unit: 'KG', min_order_qty: '0.100', qty: '1.000' };

const openList = () =>
  act(async () => {
    RouteManager.route('recipes');
    await flushPromises();
  });

async function open() {
  const { store } = createTestApp({
    'GET recipes': [200, { posts }],
    'GET recipe/Soups': [200, { ...posts[0], recipe_products: [{ ...potatoes, numeric_price: '2' }] }],
  });
  // The scenes are lazy, so their screens are loaded before the router renders.
  await loadScreens();
  renderWithStore(store, <AppRouter />);
  await openList();
  return store;
}

/**
 * The pattern stops before the quantity, so it matches whatever the weight is.
 */
const togglePanel = () => fireEvent.press(screen.getByRole('button', { name: /^Modify, Potatoes, / }));

test('keeps the chosen category while another list of recipes is open above', async () => {
  const store = await open();
  const [soups] = store.getState().RecipesReducer.dataRecipesFilter;
  act(() => {
    if (soups) store.dispatch(updateDataRecipesFilter({ item: soups, index: 0 }));
    store.dispatch(updateRecipeList());
  });
  expect(screen.queryByText('Sweets for all')).toBeNull();
  // The second list uses the same reducer, but must start with all recipes. After `pop`, the first
  // list must have its filter back.
  await openList();
  screen.getByText('Sweets for all');
  act(RouteManager.pop);
  screen.getByText('Soups for all');
  expect(screen.queryByText('Sweets for all')).toBeNull();
});

test('applies a chosen weight when its panel closes', async () => {
  await open();
  await act(async () => {
    fireEvent.press(screen.getByText('Soups for all'));
    await flushPromises();
  });
  // The first press opens the panel, `+` raises the draft from 1 to 2 kg, and the second press
  // closes the panel, which applies the draft without the Modify button.
  togglePanel();
  fireEvent.press(screen.getByRole('button', { name: '+, Potatoes, Kgs' }));
  togglePanel();
  screen.getByRole('button', { name: 'Modify, Potatoes, 2kgs 0grs', expanded: false });
});
