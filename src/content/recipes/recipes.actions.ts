import { type Id, isSameId } from '@/api/parser';
import { getRecipes, getRecipesDetails } from '@/api/content.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setProductInfo, setQuantityDefault } from '@/catalog/product/product.actions';
import { ItemType, clearDataProduct } from '@/catalog/product/product.state';
import { decreasedQuantity, increasedQuantity } from '@/catalog/product/quantity.rules';
import { chosenQuantity } from '@/catalog/product/requestLines';
import { showAndReloadProduct } from '@/catalog/productsList/productCard.actions';
import {
  type Recipe,
  type RecipeProduct,
  RecipesTypes,
  clearDataRecipesDetail,
  getListRecipesSuccess,
  getRecipesDetailsSuccess,
  setLoadingState,
  setQuantityState,
  setRecipesDataState,
} from './recipes.state';

export const apiGetRecipes = () =>
  fetchAndStore(getRecipes(), {
    busy: setLoadingState,
    succeeded: getListRecipesSuccess,
    failed: () => ({ type: RecipesTypes.GET_LIST_RECIPES_FAILED }),
    hidesMessage: true,
  });

/** Reads the recipe that was chosen in the list. */
export const apiGetRecipesDetails = (): AppThunk<Promise<Result<Recipe>>> => (dispatch, getState) =>
  dispatch(
    fetchAndStore(getRecipesDetails(getState().RecipesReducer), {
      staleIfChanged: ({ RecipesReducer }) => RecipesReducer.idSelectRecipes,
      busy: setLoadingState,
      succeeded: getRecipesDetailsSuccess,
      failed: () => ({ type: RecipesTypes.GET_RECIPES_DETAILS_FAILED }),
      hidesMessage: true,
    }),
  );

export const chooseRecipe =
  (post_id: Id): AppThunk =>
  (dispatch) => {
    dispatch(clearDataRecipesDetail());
    dispatch(setRecipesDataState({ prop: 'idSelectRecipes', value: post_id }));
  };

/** A tap on a recipe in the list. */
export const openRecipe =
  ({ post_id, title = '' }: Recipe): AppThunk =>
  (dispatch, getState) => {
    dispatch(chooseRecipe(post_id));
    RouteManager.route(RouteManager.recipesDetails);
    AnalyticsManager.AnalyticsEventRecipeView(post_id, title, getState().UserReducer.storeCode);
  };

// A product of the open recipe

/** Goes on from the quantity as it is now: quick taps come faster than the screen is drawn. */
const changeQuantity =
  ({ product_id }: RecipeProduct, next: (product: RecipeProduct) => string): AppThunk =>
  (dispatch, getState) => {
    const { recipe_products = [] } = getState().RecipesReducer.dataRecipesDetails;
    const product = recipe_products.find((each) => isSameId(each.product_id, product_id));
    if (product) dispatch(setQuantityState(product_id, next(product)));
  };

export const quantityIncrease = (product: RecipeProduct) => changeQuantity(product, increasedQuantity);
export const quantityDecrease = (product: RecipeProduct) => changeQuantity(product, decreasedQuantity);

/** Takes what the quantity selector holds. */
export const quantityModifyConfigurable =
  ({ product_id }: RecipeProduct): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantityState(product_id, chosenQuantity(getState().ProductReducer)));

/** Fills the panel that folds out under a product. What was chosen of it is the recipe's choice. */
export const openProductPanel =
  (product: RecipeProduct): AppThunk =>
  (dispatch) => {
    dispatch(clearDataProduct());
    dispatch(setProductInfo({ ...product, item_type: ItemType.RECIPES }));
    dispatch(setQuantityDefault({ itemData: product, quantityFromCart: true }));
  };

/** On its own page, a product is bought without the recipe, and all of it can be chosen. */
export const openRecipeProduct = (product: RecipeProduct) =>
  showAndReloadProduct({ ...product, image_sku: product.image });
