import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { CartItem } from '@/catalog/cart/cart.state';
import type { NumberLike } from '@/catalog/product/product.state';
import { formatEuros } from '@/ui/format/money';
import { type CategoryChip, getCategoryChips, toggleChip, uncheckChips } from '../posts/categoryChips.rules';
import type { BlogPost } from '../posts/posts.rules';

/** An ingredient. Has most fields of a cart line, and the price without a currency. */
export type RecipeProduct = Omit<CartItem, 'item_id' | 'sku'> & { numeric_price: NumberLike };

export type Recipe = BlogPost & {
  /** In minutes. */
  recipe_preparation_time?: NumberLike;
  recipe_serves?: NumberLike;
  recipe_difficulty?: string;
  recipe_preparation?: string;
  recipe_products?: RecipeProduct[];
};

export type RecipesState = {
  isLoadingRecipes: boolean;
  /** Identifies the list that shows these posts and filters: several can be open at once. */
  screen: string;
  /** Recipes of the chosen category, or all. */
  dataRecipes: Recipe[];
  dataRecipesParent: Recipe[];
  dataRecipesFilter: CategoryChip[];
  /** The open recipe with the customer's quantities. Empty until it has been loaded. */
  dataRecipesDetails: Partial<Recipe>;
  idSelectRecipes: Id;
};

export const RecipesTypes = actionTypes(
  'CLEAR_DATA_RECIPES',
  'CLEAR_DATA_RECIPES_DETAIL',
  'GET_LIST_RECIPES_SUCCESS',
  'GET_LIST_RECIPES_FAILED',
  'GET_RECIPES_DETAILS_SUCCESS',
  'GET_RECIPES_DETAILS_FAILED',
  'SET_DATA_RECIPES',
  'SET_LOADING_RECIPES',
  'SET_QUANTITY_STATE_RECIPES',
  'UPDATE_DATA_RECIPES_FILTER',
  'UNCHECK_DATA_RECIPES_FILTER',
);

const initial: RecipesState = {
  isLoadingRecipes: false,
  screen: '',
  dataRecipes: [],
  dataRecipesParent: [],
  dataRecipesFilter: [],
  dataRecipesDetails: {},
  idSelectRecipes: '',
};

export const getListRecipesSuccess = createAction<{ posts?: Recipe[] }>(RecipesTypes.GET_LIST_RECIPES_SUCCESS);
export const getRecipesDetailsSuccess = createAction<Recipe>(RecipesTypes.GET_RECIPES_DETAILS_SUCCESS);
export const setRecipesDataState = createAction<Field<RecipesState>>(RecipesTypes.SET_DATA_RECIPES);
export const setLoadingState = createAction<boolean>(RecipesTypes.SET_LOADING_RECIPES);
/** Changes the quantity of a product in the open recipe. */
export const setQuantityState = createAction(
  RecipesTypes.SET_QUANTITY_STATE_RECIPES,
  (productId: Id, quantity: NumberLike) => ({ payload: { productId, quantity } }),
);
/** Selects or deselects a category in the filter. `updateRecipeList` then filters the recipes. */
export const updateDataRecipesFilter = createAction<{ item: CategoryChip; index: number }>(
  RecipesTypes.UPDATE_DATA_RECIPES_FILTER,
);
/** Deselects the category, and shows all recipes again. */
export const setUncheckDataFilter = createAction(RecipesTypes.UNCHECK_DATA_RECIPES_FILTER);
export const clearDataRecipes = createAction(RecipesTypes.CLEAR_DATA_RECIPES);
export const clearDataRecipesDetail = createAction(RecipesTypes.CLEAR_DATA_RECIPES_DETAIL);

type QuantityPayload = ReturnType<typeof setQuantityState>['payload'];

function setQuantity(state: RecipesState, { productId, quantity }: QuantityPayload): void {
  for (const product of state.dataRecipesDetails.recipe_products ?? []) {
    if (!isSameId(product.product_id, productId) || product.qty === String(quantity)) continue;
    product.qty = String(quantity);
    product.row_total = formatEuros(Number(product.numeric_price) * Number(quantity));
  }
}

export const RecipesReducer = slice({
  key: 'RecipesReducer',
  owner: 'device',
  unsaved: ['isLoadingRecipes', 'screen'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getListRecipesSuccess, (state, { payload: { posts = [] } }) => {
        state.dataRecipes = posts;
        state.dataRecipesParent = posts;
        state.dataRecipesFilter = getCategoryChips(posts);
      })
      .addCase(getRecipesDetailsSuccess, (state, { payload }) => {
        const { post_id, recipe_products: before = [] } = state.dataRecipesDetails;
        state.dataRecipesDetails = payload;
        if (!isSameId(post_id, payload.post_id)) return;
        // Keep the customer's quantities when the recipe is refetched for another store.
        for (const { product_id, qty } of before) setQuantity(state, { productId: product_id, quantity: qty });
      })
      .addCase(setRecipesDataState, setField)
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoadingRecipes = payload;
      })
      .addCase(setQuantityState, (state, { payload }) => setQuantity(state, payload))
      .addCase(updateDataRecipesFilter, (state, { payload }) => toggleChip(state.dataRecipesFilter, payload.item))
      .addCase(setUncheckDataFilter, (state) => {
        state.dataRecipes = state.dataRecipesParent;
        uncheckChips(state.dataRecipesFilter);
      })
      .addCase(clearDataRecipes, () => initial)
      .addCase(clearDataRecipesDetail, (state) => {
        state.dataRecipesDetails = {};
      }),
  ),
});
