import { openApp, settle } from '@/api/backend.fake';
import { apiGetRecipesDetails, openRecipe } from './recipes.actions';

test('a slow recipe never takes the place of the one that was opened after it', async () => {
  const answers = ['soup', 'salad'].map((post_id) => [`GET recipe/${post_id}`, [200, { post_id }]] as const);
  const { store, hold } = openApp(Object.fromEntries(answers), 'recipes');
  const open = (post_id: string) => {
    store.dispatch(openRecipe({ post_id }));
    return store.dispatch(apiGetRecipesDetails(jest.fn(), () => true));
  };
  const answer = hold('GET recipe/soup');
  void open('soup');
  await open('salad');
  answer();
  await settle();
  expect(store.getState().RecipesReducer.dataRecipesDetails).toEqual({ post_id: 'salad' });
});
