import { RecipesReducer, getRecipesDetailsSuccess, setQuantityState } from './recipes.state';

const product = (product_id: string) => ({
  product_id,
  name: '',
  qty: '1',
  numeric_price: '1.99',
  row_total: '1,99 €',
});

test('a new quantity changes its own product, total included', () => {
  const recipe = { post_id: '1', recipe_products: [product('rice'), product('saffron')] };
  const state = [getRecipesDetailsSuccess(recipe), setQuantityState('rice', 3)].reduce(
    RecipesReducer.reducer,
    RecipesReducer.initial,
  );
  expect(state.dataRecipesDetails.recipe_products).toEqual([
    { ...product('rice'), qty: '3', row_total: '5,97 €' },
    product('saffron'),
  ]);
});
