/*
 * Checks that the recipe actions go by the store's current state when they finish or run, not by
 * what was current when they were created.
 */
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { apiGetRecipesDetails, openRecipe, quantityDecrease, quantityIncrease } from './recipes.actions';
import { getRecipesDetailsSuccess } from './recipes.state';

test("a slow response doesn't replace the recipe that was opened since", async () => {
  const responses = ['soup', 'salad'].map((post_id) => [`GET recipe/${post_id}`, [200, { post_id }]] as const);
  const { store, hold } = createTestApp(Object.fromEntries(responses), 'recipes');
  const open = (post_id: string) => {
    store.dispatch(openRecipe({ post_id }));
    return store.dispatch(apiGetRecipesDetails());
  };
  const respond = hold('GET recipe/soup');
  // Not awaited, because its response is held until `respond` is called. By then the selected id
  // is `salad`, so the response for `soup` is stale.
  void open('soup');
  await open('salad');
  respond();
  await flushPromises();
  expect(store.getState().RecipesReducer.dataRecipesDetails).toEqual({ post_id: 'salad' });
});

test('counts each of several quick taps, even before the screen renders again', () => {
  const { store } = createTestApp({}, 'recipesDetails');
  const rice = { product_id: 'rice', name: '', qty: '1', numeric_price: '1.99' };
  store.dispatch(getRecipesDetailsSuccess({ post_id: 'paella', recipe_products: [rice] }));
  // Each tap gets the same `rice` with quantity 1, like a row that hasn't rendered again. Counting
  // from the store gives 1 + 3 - 1 = 3.
  for (const tap of [quantityIncrease, quantityIncrease, quantityIncrease, quantityDecrease]) store.dispatch(tap(rice));
  expect(store.getState().RecipesReducer.dataRecipesDetails.recipe_products).toMatchObject([{ qty: '3' }]);
});
