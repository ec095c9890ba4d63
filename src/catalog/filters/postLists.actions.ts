import type { AppThunk } from '@/app/store';
import type { CategoryChip } from '@/content/posts/categoryChips.rules';
import { setNewsDataState } from '@/content/news/news.state';
import { setRecipesDataState } from '@/content/recipes/recipes.state';

/** The posts of the chosen category, or all of them. */
function ofChosen<Post extends { categories?: string[] }>(posts: Post[], chips: readonly CategoryChip[]): Post[] {
  const chosen = chips.find(({ enable }) => enable);
  return chosen ? posts.filter(({ categories }) => categories?.includes(chosen.label)) : posts;
}

/** Shows the loaded recipes by the category that is chosen now. */
export const updateRecipeList = (): AppThunk => (dispatch, getState) => {
  const { dataRecipesParent, dataRecipesFilter } = getState().RecipesReducer;
  dispatch(setRecipesDataState({ prop: 'dataRecipes', value: ofChosen(dataRecipesParent, dataRecipesFilter) }));
};

/** Shows the loaded news by the category that is chosen now. */
export const updateNewsList = (): AppThunk => (dispatch, getState) => {
  const { dataNewsParent, dataNewsFilter } = getState().NewsReducer;
  dispatch(setNewsDataState({ prop: 'dataNews', value: ofChosen(dataNewsParent, dataNewsFilter) }));
};
