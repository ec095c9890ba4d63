import { type Id, isSameId } from '@/api/parser';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { addToCartFromRecipe } from '@/catalog/cart/addToCart.actions';
import { setProductInfo, setQuantityDefault } from '@/catalog/product/product.actions';
import { ItemType, clearDataProduct } from '@/catalog/product/product.state';
import { getDecreasedQuantity, getIncreasedQuantity } from '@/catalog/product/quantity.rules';
import { getChosenQuantity } from '@/catalog/product/requestLines';
import { showAndReloadProduct } from '@/catalog/productsList/productCard.actions';
import { getRecipes, getRecipesDetails } from '../content.endpoints';
import { ListType } from '../lists/lists.state';
import { openAddToLists } from '../lists/openAddToLists';
import {
  type Recipe,
  type RecipeProduct,
  type RecipesState,
  RecipesTypes,
  clearDataRecipesDetail,
  getListRecipesSuccess,
  getRecipesDetailsSuccess,
  setLoadingState,
  setQuantityState,
  setRecipesDataState,
} from './recipes.state';

export const setRecipesFields = createFieldsSetter<RecipesState>(setRecipesDataState);

export const apiGetRecipes = () =>
  fetchAndStore(getRecipes(), {
    staleIfChanged: ({ RecipesReducer }) => RecipesReducer.screen,
    busy: setLoadingState,
    succeeded: getListRecipesSuccess,
    failed: () => ({ type: RecipesTypes.GET_LIST_RECIPES_FAILED }),
    hidesMessage: true,
  });

/** Fetches the selected recipe. */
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

/** Opens a recipe from the list. */
export const openRecipe =
  ({ post_id, title = '' }: Recipe): AppThunk =>
  (dispatch, getState) => {
    dispatch(chooseRecipe(post_id));
    RouteManager.route(RouteManager.recipesDetails);
    AnalyticsManager.AnalyticsEventRecipeView(post_id, title, getState().UserReducer.storeCode);
  };

// Products of the open recipe

/** Changes a product's quantity. Uses the current state: quick taps arrive before the next render. */
const changeQuantity =
  ({ product_id }: RecipeProduct, next: (product: RecipeProduct) => string): AppThunk =>
  (dispatch, getState) => {
    const { recipe_products = [] } = getState().RecipesReducer.dataRecipesDetails;
    const product = recipe_products.find((each) => isSameId(each.product_id, product_id));
    if (product) dispatch(setQuantityState(product_id, next(product)));
  };

export const quantityIncrease = (product: RecipeProduct) => changeQuantity(product, getIncreasedQuantity);
export const quantityDecrease = (product: RecipeProduct) => changeQuantity(product, getDecreasedQuantity);

/** Sets the quantity that the customer has chosen in the panel below the product. */
export const quantityModifyConfigurable =
  ({ product_id }: RecipeProduct): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantityState(product_id, getChosenQuantity(getState().ProductReducer)));

/** Fills the panel in which the customer changes an ingredient's quantity. */
export const prepareProductPanel =
  (product: RecipeProduct): AppThunk =>
  (dispatch) => {
    dispatch(clearDataProduct());
    dispatch(setProductInfo({ ...product, item_type: ItemType.RECIPES }));
    dispatch(setQuantityDefault({ itemData: product, quantityFromCart: true }));
  };

/** Applies the quantity that the customer has chosen in the open panel. */
export const applyPanelQuantity =
  (openProductId?: Id): AppThunk =>
  (dispatch, getState) => {
    const { data, isQuantityChosen } = getState().ProductReducer;
    const { recipe_products = [] } = getState().RecipesReducer.dataRecipesDetails;
    const opened = recipe_products.find(({ product_id }) => product_id === openProductId);
    if (opened && isQuantityChosen && data?.item_type === ItemType.RECIPES && isSameId(data.product_id, openProductId))
      dispatch(quantityModifyConfigurable(opened));
  };

/** Applies the quantity in the open panel, and returns the recipe's products. */
const getChosenProducts =
  (openProductId?: Id): AppThunk<RecipeProduct[]> =>
  (dispatch, getState) => {
    dispatch(applyPanelQuantity(openProductId));
    return getState().RecipesReducer.dataRecipesDetails.recipe_products ?? [];
  };

/** Adds the recipe's products to the cart, also with a quantity that is still in the open panel. */
export const addRecipeToCart =
  (openProductId?: Id): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(addToCartFromRecipe(dispatch(getChosenProducts(openProductId))));

/** Lets the customer add the recipe's products to a list, also with a quantity that is still in the open panel. */
export const addRecipeToList =
  (openProductId?: Id): AppThunk =>
  (dispatch) => {
    dispatch(getChosenProducts(openProductId));
    dispatch(openAddToLists(ListType.LISTS_RECIPES));
  };

/** Opens the product page of an ingredient, where the customer can buy it without the rest of the recipe. */
export const openRecipeProduct = (product: RecipeProduct) =>
  showAndReloadProduct({ ...product, image_sku: product.image });
