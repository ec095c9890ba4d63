/*
 * Runs actions through the recipe reducer without a store, to check how quantities and row totals
 * change together.
 */
import { RecipesReducer, getRecipesDetailsSuccess, setQuantityState } from './recipes.state';

const product = (product_id: string) => ({
  product_id,
  name: '',
  qty: '1',
  numeric_price: '1.99',
  row_total: '1,99 €',
});

test('a new quantity changes the total of its product only, and stays when the recipe is refetched', () => {
  const recipe = { post_id: '1', recipe_products: [product('rice'), product('saffron')] };
  const state = [getRecipesDetailsSuccess(recipe), setQuantityState('rice', 3)].reduce(
    RecipesReducer.reducer,
    RecipesReducer.initial,
  );
  // The total is 3 × 1.99 = 5.97, and saffron keeps its own.
  expect(state.dataRecipesDetails.recipe_products).toEqual([
    { ...product('rice'), qty: '3', row_total: '5,97 €' },
    product('saffron'),
  ]);
  // A login can change the store. The recipe is then refetched with the new prices.
  const there = { post_id: 1, recipe_products: [{ ...product('rice'), numeric_price: '2', row_total: '2,00 €' }] };
  // The id is now a number, but still means the same recipe, so quantity 3 is kept: 3 × 2 = 6.
  // Saffron isn't in the response and doesn't come back.
  expect(
    RecipesReducer.reducer(state, getRecipesDetailsSuccess(there)).dataRecipesDetails.recipe_products,
  ).toMatchObject([{ qty: '3', row_total: '6,00 €' }]);
});
