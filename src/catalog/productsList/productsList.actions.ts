import type { Id } from '@/api/parser';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import type { Query } from '@/api/endpoint';
import { type Result, isFailed } from '@/api/result';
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
import { copySelection } from '../filters/filters.rules';
import {
  type FiltersState,
  resetSort,
  setBrandEntries,
  setCategoryEntries,
  setTagEntries,
} from '../filters/filters.state';
import type { Product } from '../product/product.state';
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
};

/**
 * Fetches the content of the list. Stores a failure, and shows the backend's message, if there is one. With `isQuiet`,
 * only refetches a loaded list, and shows neither the loading state nor a failure.
 */
const fetchListContent =
  <Data>(query: Query<Data>, isQuiet = false): AppThunk<Promise<Result<Data>>> =>
  async (dispatch, getState) => {
    const { isLoaded, isLoading } = getState().ProductsListReducer;
    if (isQuiet && (isLoading || !isLoaded)) return { is: 'stale' };
    const result = await dispatch(
      fetchQuery(query, { ...listQueryOptions, busy: isQuiet ? undefined : setLoadingState }),
    );
    if (isFailed(result) && !isQuiet) {
      showBackendMessage(result);
      dispatch(getProductListFailed(result.is));
    }
    return result;
  };

const setListFields = createFieldsSetter<ProductsListState>(setProductListState);

/** Replaces the products, applies the filters and the sort order, and keeps the scroll position. */
const replaceProducts =
  (replace: AppThunk): AppThunk =>
  (dispatch, getState) => {
    const { reloadList } = getState().ProductsListReducer;
    dispatch(replace);
    dispatch(updateProductList());
    dispatch(setListFields({ reloadList }));
  };

/** Products and filters of a list. */
type ListContent = { list: ProductsListState; filters: FiltersState };

/** Shows a list's products and filters again after another list was open above it. */
export const restoreList =
  ({ list, filters }: ListContent): AppThunk =>
  (dispatch, getState) => {
    const { dataSearchHistory: _, ...own } = list;
    // The other list's state has missed the end of requests that were pending.
    const data = list.data.map((product) => (product.loading ? { ...product, loading: false } : product));
    dispatch(setListFields({ ...own, data, isLoading: false }));
    dispatch(setCategoryEntries(filters.dataCategories));
    dispatch(setTagEntries(filters.dataFilter));
    dispatch(setBrandEntries(filters.dataBrand));
    dispatch(resetSort(copySelection(filters.dataOrder, getState().FiltersReducer.dataOrder, 'value')));
  };

// Category

type CategoryParams = Omit<ProductsListsParams, 'previousScene'>;

/**
 * Fetches the products of a category for the open list. Keeps the category filters, which the previous screen has set.
 */
export const loadCategory =
  ({ idCategory = '', bannerIncludeFilters, bannerCategoriesFilters }: CategoryParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(deleteDataState());
    dispatch(deleteDataFilterAndBrand());
    const result = await dispatch(fetchListContent(getCategoriesId(idCategory)));
    if (result.is !== 'done') return;
    dispatch(getProductListSuccess(result.data));
    dispatch(updateTagAndBrandFilters());
    AnalyticsManager.logEventViewCategories(idCategory, getState().UserReducer.storeCode);
    if (bannerIncludeFilters && bannerCategoriesFilters) dispatch(preselectBannerFilters(bannerCategoriesFilters));
    dispatch(updateProductList());
  };

/** Refetches a category and keeps the chosen filters. */
export const refreshCategory =
  (idCategory: Id = '', isQuiet = false): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(fetchListContent(getCategoriesId(idCategory), isQuiet));
    if (result.is === 'done') dispatch(replaceProducts(() => dispatch(getProductListSuccess(result.data))));
    return result;
  };

// Search

/** The backend may answer a search with a better term. The app follows at most this many suggestions in a row. */
const MAX_FOLLOWED_SUGGESTIONS = 3;

type SearchResults = {
  products: Product[];
  categories: BannerCategory[];
  /** Term that the backend suggested, or an empty string. */
  searchRecommended: string;
};

/** Searches for products. Follows the backend's suggestions. */
const apiGetSearch =
  (term: string, isQuiet = false, suggestions = 0): AppThunk<Promise<Result<SearchResults>>> =>
  async (dispatch, getState) => {
    const result = await dispatch(fetchListContent(getSearch(getState().UserReducer, term, false), isQuiet));
    if (result.is !== 'done') return result;
    const { suggest, products = [], categories = [] } = result.data;
    return suggest && suggestions < MAX_FOLLOWED_SUGGESTIONS
      ? dispatch(apiGetSearch(suggest, isQuiet, suggestions + 1))
      : { is: 'done', data: { products, categories, searchRecommended: suggestions > 0 ? term : '' } };
  };

const showResults =
  ({ products, categories, searchRecommended }: SearchResults): AppThunk =>
  (dispatch) => {
    dispatch(setListFields({ searchRecommended }));
    dispatch(getProductListSuccess({ products }));
    dispatch(getFiltersCategories(categories));
    dispatch(updateTagAndBrandFilters());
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

/** Searches for products and resets the filters. Doesn't apply the selected sort order. */
export const searchProducts =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setListFields({ isLoaded: false }));
    const result = await dispatch(apiGetSearch(term));
    if (result.is === 'done') dispatch(showResults(result.data));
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

/** Repeats a search. Updates the filters and keeps the customer's choices. */
export const refreshSearch =
  (term: string, isQuiet = false): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch) => {
    const result = await dispatch(apiGetSearch(term, isQuiet));
    if (result.is === 'done') dispatch(replaceProducts(keepSelectedFilters(showResults(result.data))));
    return result;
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
