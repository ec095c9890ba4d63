import type { AppThunk } from '@/app/store';
import type { CategoryChip } from '@/content/posts/categoryChips.rules';
import { setNewsDataState } from '@/content/news/news.state';
import { setRecipesDataState } from '@/content/recipes/recipes.state';

/** Returns the posts of the selected category, or all posts if none is selected. */
function filterBySelectedCategory<Post extends { categories?: string[] }>(
  posts: Post[],
  chips: readonly CategoryChip[],
): Post[] {
  const chosen = chips.find(({ enable }) => enable);
  return chosen ? posts.filter(({ categories }) => categories?.includes(chosen.label)) : posts;
}

/** Filters the loaded recipes by the selected category. */
export const updateRecipeList = (): AppThunk => (dispatch, getState) => {
  const { dataRecipesParent, dataRecipesFilter } = getState().RecipesReducer;
  dispatch(
    setRecipesDataState({ prop: 'dataRecipes', value: filterBySelectedCategory(dataRecipesParent, dataRecipesFilter) }),
  );
};

/** Filters the loaded news by the selected category. */
export const updateNewsList = (): AppThunk => (dispatch, getState) => {
  const { dataNewsParent, dataNewsFilter } = getState().NewsReducer;
  dispatch(setNewsDataState({ prop: 'dataNews', value: filterBySelectedCategory(dataNewsParent, dataNewsFilter) }));
};
