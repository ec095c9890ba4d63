import { callApi } from '@/api/callApi';
import { getCategoriesId, getSearch } from '@/api/catalog.endpoints';
import type { SentRequest } from '@/api/endpoint';
import type { OnError, OnSuccess } from '@/api/onResponse';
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

type Send<Answer> = (onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<Answer>;

let loads = 0;

/**
 * Loads the list anew. It shows what was asked for last: an older answer is dropped, and doesn't end the newer
 * request's busy flag. Resolves to what `take` makes of the answer, or to nothing.
 */
const loadList =
  <Answer, Taken>(
    send: Send<Answer>,
    take: (answer: Answer) => Taken | Promise<Taken>,
  ): AppThunk<Promise<Taken | undefined>> =>
  async (dispatch) => {
    const load = ++loads;
    const isAwaited = () => load === loads;
    let taken: Taken | undefined;
    await dispatch(
      callApi(send, {
        busy: (on) => (dispatch) => void (isAwaited() && dispatch(setLoadingState(on))),
        onSuccess: async (answer) => {
          if (isAwaited()) taken = await take(answer);
        },
        onFailed: (why) => void (isAwaited() && dispatch(getProductListFailed(why))),
      }),
    );
    return taken;
  };

// A category

const apiGetCategoriesId =
  (categoryId: string): AppThunk<Promise<boolean | undefined>> =>
  (dispatch) =>
    dispatch(
      loadList(
        (onError, onSuccess) => getCategoriesId(categoryId, onError, onSuccess),
        (answer) => {
          dispatch(getProductListSuccess(answer));
          return true;
        },
      ),
    );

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
  (dispatch, getState) => {
    const { storeCode } = getState().UserReducer;
    return dispatch(
      loadList(
        (onError, onSuccess) => getSearch({ storeCode }, term, false, onError, onSuccess),
        ({ suggest, products = [], categories = [] }) => {
          if (suggest && suggestions < MOST_SUGGESTIONS) return dispatch(apiGetSearch(suggest, suggestions + 1));
          dispatch(setProductListState({ prop: 'searchRecommended', value: suggestions > 0 ? term : '' }));
          dispatch(getProductListSuccess({ products }));
          return categories;
        },
      ),
    );
  };

/** Begins with the searches made before, and nothing else. */
export const openSearchList = (): AppThunk => (dispatch) => {
  loads += 1; // Nothing that is still on its way belongs here.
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

/** Shows what is found as the backend orders it, and offers new filters. */
export const searchFor =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const categories = await dispatch(apiGetSearch(term));
    if (!categories) return;
    dispatch(getFiltersCategories(categories));
    dispatch(offerTagsAndBrands());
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

/** Loads the list again, and keeps what is chosen of it. */
export const refreshList =
  ({ search, idCategory = '' }: { search?: string; idCategory?: string }): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const load = search ? dispatch(apiGetSearch(search)) : dispatch(apiGetCategoriesId(idCategory));
    if (await load) dispatch(updateProductList());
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
