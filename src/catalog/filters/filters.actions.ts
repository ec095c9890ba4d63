import type { AppThunk } from '@/app/store';
import type { Banner, BannerCategory } from '../banners/banners.rules';
import { setProductList } from '../productsList/productsList.state';
import {
  getAttributeEntries,
  getBannerCategoryEntries,
  toCategoryEntries,
  copySelection,
  applyBannerSelection,
  filterAndSortProducts,
  returnFilterArrayDefault,
  getConfiguredSortEntries,
} from './filters.rules';
import {
  type SortEntry,
  deleteFilters,
  deleteTagsAndBrands,
  setBrandEntries,
  setCategoryEntries,
  setConfiguredSortEntries,
  setTagEntries,
  uncheckBrands,
  uncheckCategories,
  resetSort,
  uncheckTags,
} from './filters.state';

/** Replaces the available sort orders with those from the configuration. */
export const setDataOrderByConfig = (): AppThunk => (dispatch, getState) => {
  const selected = getState().AppReducer.catalogConfig?.custom_filters ?? [];
  dispatch(setConfiguredSortEntries(getConfiguredSortEntries(selected)));
};

/** Returns the sort orders that a reset restores. An empty list stands for the built-in ones. */
const getSortResetPayload = (): AppThunk<SortEntry[]> => (_, getState) => {
  const { AppReducer, FiltersReducer } = getState();
  return AppReducer.catalogConfig?.is_active ? returnFilterArrayDefault(FiltersReducer.baseCustomDataOrder) : [];
};

/** Removes all filters, and resets the sort order. */
export const deleteDataFilter = (): AppThunk => (dispatch) =>
  void dispatch(deleteFilters(dispatch(getSortResetPayload())));

/**
 * Removes the tag and brand filters, and resets the sort order. Keeps the category filters, which the previous screen
 * has just set.
 */
export const deleteDataFilterAndBrand = (): AppThunk => (dispatch) =>
  void dispatch(deleteTagsAndBrands(dispatch(getSortResetPayload())));

/** Deselects all filters and shows the products in their original order. */
export const uncheckAllFilter = (): AppThunk => (dispatch, getState) => {
  dispatch(uncheckBrands());
  dispatch(uncheckCategories());
  dispatch(uncheckTags());
  dispatch(resetSort(dispatch(getSortResetPayload())));
  dispatch(setProductList(getState().ProductsListReducer.dataParent));
};

/** Creates filters for the tags and brands of the loaded products. */
export const updateTagAndBrandFilters = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, ProductsListReducer } = getState();
  const { dataParent } = ProductsListReducer;
  dispatch(setTagEntries(getAttributeEntries(dataParent, AppReducer.attributes, 'product_tags')));
  dispatch(setBrandEntries(getAttributeEntries(dataParent, AppReducer.attributes, 'brand')));
};

/** Runs `replaceFilters`, then selects the same filters as before, if they still exist. */
export const keepSelectedFilters =
  (replaceFilters: AppThunk): AppThunk =>
  (dispatch, getState) => {
    const before = getState().FiltersReducer;
    dispatch(replaceFilters);
    const after = getState().FiltersReducer;
    dispatch(setCategoryEntries(copySelection(before.dataCategories, after.dataCategories, 'category_id')));
    dispatch(setTagEntries(copySelection(before.dataFilter, after.dataFilter, 'value')));
    dispatch(setBrandEntries(copySelection(before.dataBrand, after.dataBrand, 'value')));
  };

/** Creates category filters, none of them selected, which replace the previous ones. */
export const getFiltersCategories = (categories?: readonly BannerCategory[]) =>
  setCategoryEntries(toCategoryEntries(categories));

/**
 * Creates filters for a banner's categories. With `include_category_filters`, selects those that the banner preselects.
 */
export const getFiltersCategoriesBanner = (banner: Banner) =>
  banner.include_category_filters
    ? setCategoryEntries(getBannerCategoryEntries(banner.banner_categories, banner.category_filters))
    : getFiltersCategories(banner.banner_categories);

/** Selects the tags and brands that a banner preselects. */
export const preselectBannerFilters =
  (filters: NonNullable<Banner['category_filters']>): AppThunk =>
  (dispatch, getState) => {
    const { dataFilter, dataBrand } = getState().FiltersReducer;
    if (filters.length === 0) return;
    dispatch(setTagEntries(applyBannerSelection(dataFilter, filters, 'product_tags')));
    dispatch(setBrandEntries(applyBannerSelection(dataBrand, filters, 'brand')));
  };

/** Filters and sorts the loaded products. */
export const updateProductList = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, FiltersReducer, ProductsListReducer } = getState();
  dispatch(
    setProductList(filterAndSortProducts(ProductsListReducer.dataParent, AppReducer.attributes, FiltersReducer)),
  );
};
