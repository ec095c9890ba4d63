import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, type LoadFailure, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { Product } from '../product/product.state';

/** Product in a list. `loading` is true while it is being added to the cart. */
export type ListedProduct = Product & { loading: boolean };

export const ProductsListTypes = actionTypes(
  'GET_PRODUCT_LIST_SUCCESS',
  'GET_PRODUCT_LIST_FAILED',
  'SET_DATA_PRODUCT_LIST',
  'SET_LOADING_ITEM_LIST',
  'SET_LOADING_PRODUCT_LIST',
  'SET_PRODUCT_LIST_STATE',
  'DELETE_DATA_PRODUCT_LIST',
  'DELETE_DATA_SEARCH_HISTORY',
);

export type ProductsListState = {
  /** Visible products: those that match the selected filters. */
  data: ListedProduct[];
  /** All loaded products, sorted by `position`. */
  dataParent: ListedProduct[];
  /** Newest first. */
  dataSearchHistory: string[];
  isLoading: boolean;
  /** False until the category or the latest search has been loaded. The products, if any, are from an earlier search. */
  isLoaded: boolean;
  /** Failure of the last request. The products, if any, are from an earlier one. */
  loadFailed: false | LoadFailure;
  /** Term that the backend suggested and that was searched for instead of the typed one. */
  searchRecommended: string;
  /** Increases whenever filters or another sort order change `data`, so that the list scrolls to the top. */
  reloadList: number;
  /** Identifies the screen and the online store of these products: several lists can be open at once. */
  screen: string;
};

const initial: ProductsListState = {
  data: [],
  dataParent: [],
  dataSearchHistory: [],
  isLoading: false,
  isLoaded: false,
  loadFailed: false,
  searchRecommended: '',
  reloadList: 0,
  screen: '',
};

export const getProductListSuccess = createAction<{ products?: Product[] }>(ProductsListTypes.GET_PRODUCT_LIST_SUCCESS);
export const getProductListFailed = createAction<LoadFailure>(ProductsListTypes.GET_PRODUCT_LIST_FAILED);
export const setProductList = createAction<ListedProduct[]>(ProductsListTypes.SET_DATA_PRODUCT_LIST);
/** Sets `loading` of a visible product. */
export const setLoadingItemListState = createAction(
  ProductsListTypes.SET_LOADING_ITEM_LIST,
  (productId: Id, value: boolean) => ({ payload: { productId, value } }),
);
export const setLoadingState = createAction<boolean>(ProductsListTypes.SET_LOADING_PRODUCT_LIST);
export const setProductListState = createAction<Field<ProductsListState>>(ProductsListTypes.SET_PRODUCT_LIST_STATE);
/** Clears the products. Keeps the search history. */
export const deleteDataState = createAction(ProductsListTypes.DELETE_DATA_PRODUCT_LIST);
export const deleteDataSearchHistory = createAction(ProductsListTypes.DELETE_DATA_SEARCH_HISTORY);

const haveSameProducts = (some: readonly Product[], others: readonly Product[]): boolean =>
  some.length === others.length &&
  some.every(({ product_id }, index) => isSameId(product_id, others[index]?.product_id));

export const ProductsListReducer = slice({
  key: 'ProductsListReducer',
  owner: 'customer',
  keptAfterCrash: ['dataSearchHistory'],
  // The screen refetches its products each time it opens, so they aren't saved. The search history is.
  unsaved: ['data', 'dataParent', 'isLoading', 'isLoaded', 'loadFailed', 'reloadList', 'screen'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getProductListSuccess, (state, { payload }) => {
        if (!payload.products) return;
        state.dataParent = payload.products
          .map((product) => ({ ...product, loading: false }))
          .toSorted((a, b) => (a.position ?? 0) - (b.position ?? 0));
        state.data = state.dataParent;
        state.isLoaded = true;
        state.loadFailed = false;
      })
      .addCase(getProductListFailed, (state, { payload }) => {
        state.loadFailed = payload;
      })
      .addCase(setProductList, (state, { payload }) => {
        if (!haveSameProducts(state.data, payload)) state.reloadList += 1;
        state.data = payload;
      })
      .addCase(setLoadingItemListState, (state, { payload }) => {
        const product = state.data.find(({ product_id }) => isSameId(product_id, payload.productId));
        if (product) product.loading = payload.value;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
        if (payload) state.loadFailed = false;
      })
      .addCase(setProductListState, setField)
      .addCase(deleteDataState, (state) => ({ ...state, data: [], dataParent: [], isLoaded: false, reloadList: 0 }))
      .addCase(deleteDataSearchHistory, (state) => {
        state.dataSearchHistory = [];
      }),
  ),
});
