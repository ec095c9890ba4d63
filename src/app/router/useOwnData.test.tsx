/*
 * Runs the router and the store against a fake backend to check that a scene gets its data or
 * choice back when the customer returns to it. The steps change the store or the route one after
 * another, and the expectations read the store in between. The first test covers data that a
 * second scene of the same kind replaces, the second a selected list that changes while other
 * scenes open.
 */
import { act } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setListState } from '@/content/lists/lists.state';
import { openRecipe } from '@/content/recipes/recipes.actions';
import { setQuantityState } from '@/content/recipes/recipes.state';
import { AppRouter } from './AppRouter';
import { RouteManager } from './RouteManager';
import { loadScreens } from './lazyScreen';

// Both screens render nothing, so they can't add requests to the exact list that the first test
// expects.
jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
jest.mock('@/catalog/home/HomeScreen', () => ({ HomeScreen: () => null }));

beforeAll(loadScreens);
afterEach(() => jest.restoreAllMocks());

/**
 * Waits until React has applied the effects of a step and the pending promises are flushed, so
 * that the next step starts from a settled state.
 */
const run = (step: () => void) =>
  act(async () => {
    step();
    await flushPromises();
  });

const flour = { product_id: '9', name: 'Flour', qty: '1', numeric_price: 1 };

test('returning from a scene of the same slice restores the own data, with what the customer has changed', async () => {
  const { store, names } = createTestApp({
    'GET recipe/1': [200, { post_id: '1', recipe_products: [flour] }],
    'GET recipe/2': [200, { post_id: '2' }],
  });
  renderWithStore(store, <AppRouter />);
  await run(() => RouteManager.route('drawer'));
  await run(() => store.dispatch(openRecipe({ post_id: '1' })));
  // This changes the quantity from 1 to 3 in the store alone. The response still says 1, so
  // finding 3 after the return proves that the kept data came back.
  await run(() => store.dispatch(setQuantityState('9', '3')));
  await run(() => store.dispatch(openRecipe({ post_id: '2' })));
  expect(store.getState().RecipesReducer.dataRecipesDetails.post_id).toBe('2');
  await run(RouteManager.pop);
  expect(store.getState().RecipesReducer).toMatchObject({
    idSelectRecipes: '1',
    dataRecipesDetails: { post_id: '1', recipe_products: [{ qty: '3' }] },
  });
  // Going back must not request recipe 1 a second time.
  expect(names()).toEqual(['GET recipe/1', 'GET recipe/2']);
});

test('Back to a form for a list selects that list again, but opening the form again changes the list', async () => {
  const { store } = createTestApp({});
  store.dispatch(setUserAccessToken('token'));
  const select = (value: string) => run(() => store.dispatch(setListState({ prop: 'listSelected', value })));
  renderWithStore(store, <AppRouter />);
  await run(() => RouteManager.route('drawer'));
  await select('1');
  await run(() => RouteManager.route('listShare'));
  await select('2');
  // The list changes to '3' in the same step that opens the next scene. That value belongs to the
  // new scene, so going back must bring back '2'.
  await run(() => {
    store.dispatch(setListState({ prop: 'listSelected', value: '3' }));
    RouteManager.route('recipes');
  });
  await run(RouteManager.pop);
  expect(store.getState().ListsReducer.listSelected).toBe('2');

  await run(() => RouteManager.route('recipes'));
  // `route` opens the form again, whereas `pop` returned to it. The new choice '4' must therefore
  // win over the earlier '2'.
  await run(() => {
    store.dispatch(setListState({ prop: 'listSelected', value: '4' }));
    RouteManager.route('listShare');
  });
  expect(RouteManager.currentScene()).toBe('listShare');
  expect(store.getState().ListsReducer.listSelected).toBe('4');
});
