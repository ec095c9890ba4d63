import type { Id } from '@/api/parser';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { getCategoriesId, getSearch } from '@/api/catalog.endpoints';
import type { Query } from '@/api/endpoint';
import { isFailed } from '@/api/result';
import { showBackendMessage } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { openAddress, prepareList, prepareProduct } from '../banners/banners.actions';
import type { Banner, BannerCategory } from '../banners/banners.rules';
import { setIdSelectCategories } from '../categories/categories.state';
import {
  chooseForBanner,
  deleteDataFilter,
  deleteDataFilterAndBrand,
  getFiltersCategories,
  keepingChoices,
  offerTagsAndBrands,
  updateProductList,
} from '../filters/filters.actions';
import type { ProductsListsParams } from '../scenes';
import {
  deleteDataState,
  getProductListFailed,
  getProductListSuccess,
  setLoadingState,
  setProductListState,
} from './productsList.state';

/** The list shows what was asked for last, and nothing that was on its way when it was opened anew. */
const listing: QueryOptions = {
  topic: 'products',
  staleIfChanged: ({ ProductsListReducer }) => ProductsListReducer.dataParent,
  busy: setLoadingState,
};

/** Reads what the list shall show. */
const askForList =
  <Answer>(question: Query<Answer>): AppThunk<Promise<Answer | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(question, listing));
    if (isFailed(result)) {
      showBackendMessage(result);
      dispatch(getProductListFailed(result.is));
    }
    return result.is === 'done' ? result.data : undefined;
  };

// A category

const apiGetCategoriesId =
  (categoryId: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const answer = await dispatch(askForList(getCategoriesId(categoryId)));
    if (answer) dispatch(getProductListSuccess(answer));
    return answer !== undefined;
  };

type CategoryParams = Omit<ProductsListsParams, 'previousScene'>;

/** Shows a category. Its category filters stay as the opener of the list has set them. */
export const openCategory =
  ({ idCategory = '', bannerIncludeFilters, bannerCategoriesFilters }: CategoryParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(deleteDataState());
    dispatch(deleteDataFilterAndBrand());
    if (!(await dispatch(apiGetCategoriesId(idCategory)))) return;
    dispatch(offerTagsAndBrands());
    AnalyticsManager.logEventViewCategories(idCategory, getState().UserReducer.storeCode);
    if (bannerIncludeFilters && bannerCategoriesFilters) dispatch(chooseForBanner(bannerCategoriesFilters));
    dispatch(updateProductList());
  };

// The search

/** How often the backend may send a search on to a better term. */
const MOST_SUGGESTIONS = 3;

/** Resolves to the categories of what was found. */
const apiGetSearch =
  (term: string, suggestions = 0): AppThunk<Promise<BannerCategory[] | undefined>> =>
  async (dispatch, getState) => {
    const answer = await dispatch(askForList(getSearch(getState().UserReducer, term, false)));
    if (!answer) return undefined;
    const { suggest, products = [], categories = [] } = answer;
    if (suggest && suggestions < MOST_SUGGESTIONS) return dispatch(apiGetSearch(suggest, suggestions + 1));
    dispatch(setProductListState({ prop: 'searchRecommended', value: suggestions > 0 ? term : '' }));
    dispatch(getProductListSuccess({ products }));
    return categories;
  };

/** Begins with the searches made before, and nothing else. */
export const openSearchList = (): AppThunk => (dispatch) => {
  dispatch(setLoadingState(false));
  dispatch(deleteDataState());
  dispatch(deleteDataFilter());
  dispatch(setIdSelectCategories(''));
};

const remember =
  (term: string): AppThunk =>
  (dispatch, getState) => {
    const { dataSearchHistory } = getState().ProductsListReducer;
    const value = [term, ...dataSearchHistory.filter((earlier) => earlier !== term)];
    dispatch(setProductListState({ prop: 'dataSearchHistory', value }));
  };

const offerFound =
  (categories: readonly BannerCategory[]): AppThunk =>
  (dispatch) => {
    dispatch(getFiltersCategories(categories));
    dispatch(offerTagsAndBrands());
  };

/** Shows what is found as the backend orders it, and offers new filters. */
export const searchFor =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const categories = await dispatch(apiGetSearch(term));
    if (categories) dispatch(offerFound(categories));
  };

/** Searches for what was typed, or for a term of the history. False when it is too short, which the customer is told. */
export const submitSearch =
  (term: string): AppThunk<boolean> =>
  (dispatch, getState) => {
    if (term.trim().length < 2) {
      AlertManager.singleAlert(strings('search.errorMensaje'));
      return false;
    }
    AnalyticsManager.logEventViewSearch(term, getState().UserReducer.storeCode);
    dispatch(remember(term));
    void dispatch(searchFor(term));
    return true;
  };

/** Loads the category again, and keeps what is chosen of it. */
export const refreshCategory =
  (idCategory: Id = ''): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(apiGetCategoriesId(idCategory))) dispatch(updateProductList());
  };

/** Searches again. What is offered may be new; what is chosen stays. */
export const refreshSearch =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const categories = await dispatch(apiGetSearch(term));
    if (!categories) return;
    dispatch(keepingChoices(offerFound(categories)));
    dispatch(updateProductList());
  };

/** A tap on the banner above the list. */
export const pressListBanner =
  (banner: Banner): AppThunk =>
  (dispatch) => {
    switch (banner.banner_type) {
      case 'banner':
        return openAddress(banner);
      case 'banner_category': {
        const openList = dispatch(prepareList(banner, banner));
        RouteManager.pop();
        return openList();
      }
      case 'banner_product':
        return dispatch(prepareProduct(banner))();
      default:
    }
  };
