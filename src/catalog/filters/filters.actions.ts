import type { AppThunk } from '@/app/store';
import type { Banner, BannerCategory } from '../banners/banners.rules';
import { setProductList } from '../productsList/productsList.state';
import {
  attributeEntries,
  categoriesOfBanner,
  categoryEntries,
  copyChoices,
  selectByBanner,
  filterProducts,
  returnFilterArrayDefault,
  sortEntriesByConfig,
} from './filters.rules';
import {
  type SortEntry,
  deleteFilters,
  deleteTagsAndBrands,
  setBrandEntries,
  setCategoryEntries,
  setOrderByConfig,
  setTagEntries,
  uncheckBrands,
  uncheckCategories,
  uncheckOrder,
  uncheckTags,
} from './filters.state';

/** Applies the sort orders from the configuration. */
export const setDataOrderByConfig = (): AppThunk => (dispatch, getState) => {
  const selected = getState().AppReducer.catalogConfig?.custom_filters ?? [];
  dispatch(setOrderByConfig(sortEntriesByConfig(selected)));
};

/** Returns the sort orders after a reset. An empty list stands for the built-in ones. */
const defaultOrder = (): AppThunk<SortEntry[]> => (_, getState) => {
  const { AppReducer, FiltersReducer } = getState();
  return AppReducer.catalogConfig?.is_active ? returnFilterArrayDefault(FiltersReducer.baseCustomDataOrder) : [];
};

export const deleteDataFilter = (): AppThunk => (dispatch) => void dispatch(deleteFilters(dispatch(defaultOrder())));

/** Keeps the category filters, which the previous screen has just set. */
export const deleteDataFilterAndBrand = (): AppThunk => (dispatch) =>
  void dispatch(deleteTagsAndBrands(dispatch(defaultOrder())));

/** Removes all filters and shows the products in their original order. */
export const uncheckAllFilter = (): AppThunk => (dispatch, getState) => {
  dispatch(uncheckBrands());
  dispatch(uncheckCategories());
  dispatch(uncheckTags());
  dispatch(uncheckOrder(dispatch(defaultOrder())));
  dispatch(setProductList(getState().ProductsListReducer.dataParent));
};

/** Offers the tags and brands of the loaded products as filters. */
export const offerTagsAndBrands = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, ProductsListReducer } = getState();
  const { dataParent } = ProductsListReducer;
  dispatch(setTagEntries(attributeEntries(dataParent, AppReducer.attributes, 'product_tags')));
  dispatch(setBrandEntries(attributeEntries(dataParent, AppReducer.attributes, 'brand')));
};

/** Runs `offer`, which replaces the filters, and restores the customer's choices that still exist. */
export const withEarlierChoices =
  (offer: AppThunk): AppThunk =>
  (dispatch, getState) => {
    const before = getState().FiltersReducer;
    dispatch(offer);
    const offered = getState().FiltersReducer;
    dispatch(setCategoryEntries(copyChoices(before.dataCategories, offered.dataCategories, 'category_id')));
    dispatch(setTagEntries(copyChoices(before.dataFilter, offered.dataFilter, 'value')));
    dispatch(setBrandEntries(copyChoices(before.dataBrand, offered.dataBrand, 'value')));
  };

export const getFiltersCategories = (categories?: readonly BannerCategory[]) =>
  setCategoryEntries(categoryEntries(categories));

/** Offers a banner's categories as filters, with those selected that the banner defines. */
export const getFiltersCategoriesBanner = (banner: Banner) =>
  banner.include_category_filters
    ? setCategoryEntries(categoriesOfBanner(banner.banner_categories, banner.category_filters))
    : getFiltersCategories(banner.banner_categories);

/** Selects the tags and brands that a banner defines. */
export const applyBannerFilters =
  (filters: NonNullable<Banner['category_filters']>): AppThunk =>
  (dispatch, getState) => {
    const { dataFilter, dataBrand } = getState().FiltersReducer;
    if (filters.length === 0) return;
    dispatch(setTagEntries(selectByBanner(dataFilter, filters, 'product_tags')));
    dispatch(setBrandEntries(selectByBanner(dataBrand, filters, 'brand')));
  };

/** Filters and sorts the loaded products. */
export const updateProductList = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, FiltersReducer, ProductsListReducer } = getState();
  dispatch(setProductList(filterProducts(ProductsListReducer.dataParent, AppReducer.attributes, FiltersReducer)));
};
