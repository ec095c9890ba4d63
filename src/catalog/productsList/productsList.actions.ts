import type { Id } from '@/api/parser';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import type { Query } from '@/api/endpoint';
import { isFailed } from '@/api/result';
import { showBackendMessage } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { strings } from '@/ui/texts';
import { openBannerProductList, openBannerUrl, prepareBannerProduct } from '../banners/banners.actions';
import type { Banner, BannerCategory } from '../banners/banners.rules';
import { getCategoriesId, getSearch } from '../catalog.endpoints';
import { setIdSelectCategories } from '../categories/categories.state';
import {
  preselectBannerFilters,
  deleteDataFilter,
  deleteDataFilterAndBrand,
  getFiltersCategories,
  keepSelectedFilters,
  updateTagAndBrandFilters,
  updateProductList,
} from '../filters/filters.actions';
import { type FiltersState, setBrandEntries, setCategoryEntries, setTagEntries } from '../filters/filters.state';
import type { ProductsListsParams } from '../scenes';
import {
  type ProductsListState,
  deleteDataState,
  getProductListFailed,
  getProductListSuccess,
  setLoadingState,
  setProductListState,
} from './productsList.state';

/**
 * Options for all requests of the list. Only the response to the latest request counts, and none if the list has been
 * reopened since.
 */
const listQueryOptions: QueryOptions = {
  topic: 'products',
  staleIfChanged: ({ ProductsListReducer }) => ProductsListReducer.dataParent,
  busy: setLoadingState,
};

/**
 * Fetches the content of the list. Returns `undefined` if the request failed or its response is stale. Stores a
 * failure, and shows the backend's message, if there is one.
 */
const fetchListContent =
  <Data>(query: Query<Data>): AppThunk<Promise<Data | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(query, listQueryOptions));
    if (isFailed(result)) {
      showBackendMessage(result);
      dispatch(getProductListFailed(result.is));
    }
    return result.is === 'done' ? result.data : undefined;
  };

const setListFields = createFieldsSetter<ProductsListState>(setProductListState);

/** Products and filters of a list. */
type ListContent = { list: ProductsListState; filters: FiltersState };

/** Shows a list's products and filters again after another list was open above it. */
export const restoreList =
  ({ list, filters }: ListContent): AppThunk =>
  (dispatch) => {
    const { data, dataParent, isLoading, loadFailed, screen, searchRecommended } = list;
    dispatch(setListFields({ data, dataParent, isLoading, loadFailed, screen, searchRecommended }));
    dispatch(setCategoryEntries(filters.dataCategories));
    dispatch(setTagEntries(filters.dataFilter));
    dispatch(setBrandEntries(filters.dataBrand));
  };

// Category

const apiGetCategoriesId =
  (categoryId: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const data = await dispatch(fetchListContent(getCategoriesId(categoryId)));
    if (data) dispatch(getProductListSuccess(data));
    return data !== undefined;
  };

type CategoryParams = Omit<ProductsListsParams, 'previousScene'>;

/**
 * Fetches the products of a category for the open list. Keeps the category filters, which the previous screen has set.
 */
export const loadCategory =
  ({ idCategory = '', bannerIncludeFilters, bannerCategoriesFilters }: CategoryParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(deleteDataState());
    dispatch(deleteDataFilterAndBrand());
    if (!(await dispatch(apiGetCategoriesId(idCategory)))) return;
    dispatch(updateTagAndBrandFilters());
    AnalyticsManager.logEventViewCategories(idCategory, getState().UserReducer.storeCode);
    if (bannerIncludeFilters && bannerCategoriesFilters) dispatch(preselectBannerFilters(bannerCategoriesFilters));
    dispatch(updateProductList());
  };

// Search

/** The backend may answer a search with a better term. The app follows at most this many suggestions in a row. */
const MAX_FOLLOWED_SUGGESTIONS = 3;

/**
 * Searches for products. Returns the categories of the results, or `undefined` if the request failed or its response is
 * stale.
 */
const apiGetSearch =
  (term: string, suggestions = 0): AppThunk<Promise<BannerCategory[] | undefined>> =>
  async (dispatch, getState) => {
    const data = await dispatch(fetchListContent(getSearch(getState().UserReducer, term, false)));
    if (!data) return undefined;
    const { suggest, products = [], categories = [] } = data;
    if (suggest && suggestions < MAX_FOLLOWED_SUGGESTIONS) return dispatch(apiGetSearch(suggest, suggestions + 1));
    dispatch(setProductListState({ prop: 'searchRecommended', value: suggestions > 0 ? term : '' }));
    dispatch(getProductListSuccess({ products }));
    return categories;
  };

/** Clears the products and filters of the previous list or search. Keeps the search history. */
export const resetSearch = (): AppThunk => (dispatch) => {
  dispatch(setLoadingState(false));
  dispatch(deleteDataState());
  dispatch(deleteDataFilter());
  dispatch(setIdSelectCategories(''));
};

const addToHistory =
  (term: string): AppThunk =>
  (dispatch, getState) => {
    const { dataSearchHistory } = getState().ProductsListReducer;
    const value = [term, ...dataSearchHistory.filter((earlier) => earlier !== term)];
    dispatch(setProductListState({ prop: 'dataSearchHistory', value }));
  };

const setSearchFilters =
  (categories: readonly BannerCategory[]): AppThunk =>
  (dispatch) => {
    dispatch(getFiltersCategories(categories));
    dispatch(updateTagAndBrandFilters());
  };

/** Searches for products and resets the filters. Doesn't apply the selected sort order. */
export const searchProducts =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const categories = await dispatch(apiGetSearch(term));
    if (categories) dispatch(setSearchFilters(categories));
  };

/** Searches for a typed term or one from the history. If it is too short, shows a message and returns false. */
export const submitSearch =
  (term: string): AppThunk<boolean> =>
  (dispatch, getState) => {
    if (term.trim().length < 2) {
      AlertManager.singleAlert(strings('search.errorMensaje'));
      return false;
    }
    AnalyticsManager.logEventViewSearch(term, getState().UserReducer.storeCode);
    dispatch(addToHistory(term));
    void dispatch(searchProducts(term));
    return true;
  };

/** Refetches a category and keeps the chosen filters. */
export const refreshCategory =
  (idCategory: Id = ''): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (await dispatch(apiGetCategoriesId(idCategory))) dispatch(updateProductList());
  };

/** Repeats a search. Updates the filters and keeps the customer's choices. */
export const refreshSearch =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const categories = await dispatch(apiGetSearch(term));
    if (!categories) return;
    dispatch(keepSelectedFilters(setSearchFilters(categories)));
    dispatch(updateProductList());
  };

export const pressListBanner =
  (banner: Banner): AppThunk =>
  (dispatch) => {
    switch (banner.banner_type) {
      case 'banner':
        return openBannerUrl(banner);
      case 'banner_category':
        RouteManager.pop();
        return dispatch(openBannerProductList(banner, banner));
      case 'banner_product':
        return dispatch(prepareBannerProduct(banner))();
      default:
    }
  };
