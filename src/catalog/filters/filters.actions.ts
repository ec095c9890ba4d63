import type { AppThunk } from '@/app/store';
import type { Banner, BannerCategory } from '../banners/banners.rules';
import { setProductList } from '../productsList/productsList.state';
import {
  attributeEntries,
  categoriesOfBanner,
  categoryEntries,
  chosenAs,
  chosenByBanner,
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

/** Takes over the sort orders that the configuration selects. */
export const setDataOrderByConfig = (): AppThunk => (dispatch, getState) => {
  const selected = getState().AppReducer.catalogConfig?.custom_filters ?? [];
  dispatch(setOrderByConfig(sortEntriesByConfig(selected)));
};

/** The sort orders that a reset returns to; none stands for the app's own. */
const defaultOrder = (): AppThunk<SortEntry[]> => (_, getState) => {
  const { AppReducer, FiltersReducer } = getState();
  return AppReducer.catalogConfig?.is_active ? returnFilterArrayDefault(FiltersReducer.baseCustomDataOrder) : [];
};

export const deleteDataFilter = (): AppThunk => (dispatch) => void dispatch(deleteFilters(dispatch(defaultOrder())));

/** The categories stay: who opens a list has just set them. */
export const deleteDataFilterAndBrand = (): AppThunk => (dispatch) =>
  void dispatch(deleteTagsAndBrands(dispatch(defaultOrder())));

/** Shows the loaded products again as they came. */
export const uncheckAllFilter = (): AppThunk => (dispatch, getState) => {
  dispatch(uncheckBrands());
  dispatch(uncheckCategories());
  dispatch(uncheckTags());
  dispatch(uncheckOrder(dispatch(defaultOrder())));
  dispatch(setProductList(getState().ProductsListReducer.dataParent));
};

/** Offers the tags and the brands of the loaded products. */
export const offerTagsAndBrands = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, ProductsListReducer } = getState();
  const { dataParent } = ProductsListReducer;
  dispatch(setTagEntries(attributeEntries(dataParent, AppReducer.attributes, 'product_tags')));
  dispatch(setBrandEntries(attributeEntries(dataParent, AppReducer.attributes, 'brand')));
};

/** Offers anew what there is to choose from. What is still there stays as it was chosen. */
export const keepingChoices =
  (offer: AppThunk): AppThunk =>
  (dispatch, getState) => {
    const before = getState().FiltersReducer;
    dispatch(offer);
    const offered = getState().FiltersReducer;
    dispatch(setCategoryEntries(chosenAs(before.dataCategories, offered.dataCategories, 'category_id')));
    dispatch(setTagEntries(chosenAs(before.dataFilter, offered.dataFilter, 'value')));
    dispatch(setBrandEntries(chosenAs(before.dataBrand, offered.dataBrand, 'value')));
  };

export const getFiltersCategories = (categories?: readonly BannerCategory[]) =>
  setCategoryEntries(categoryEntries(categories));

/** Offers a banner's categories, with those chosen that it asks for. */
export const getFiltersCategoriesBanner = (banner: Banner) =>
  banner.include_category_filters
    ? setCategoryEntries(categoriesOfBanner(banner.banner_categories, banner.category_filters))
    : getFiltersCategories(banner.banner_categories);

/** Chooses the tags and the brands that a banner asks for. */
export const chooseForBanner =
  (filters: NonNullable<Banner['category_filters']>): AppThunk =>
  (dispatch, getState) => {
    const { dataFilter, dataBrand } = getState().FiltersReducer;
    if (filters.length === 0) return;
    dispatch(setTagEntries(chosenByBanner(dataFilter, filters, 'product_tags')));
    dispatch(setBrandEntries(chosenByBanner(dataBrand, filters, 'brand')));
  };

/** Shows the loaded products by what is chosen now. */
export const updateProductList = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, FiltersReducer, ProductsListReducer } = getState();
  dispatch(setProductList(filterProducts(ProductsListReducer.dataParent, AppReducer.attributes, FiltersReducer)));
};
