import { createAction, createReducer } from '@reduxjs/toolkit';
import { named, slice } from '@/app/store/slice';
import type { Product } from '../product/product.state';

export const SearchTypes = named(
  'GET_SEARCH_START',
  'GET_SEARCH_SUCCESS',
  'GET_SEARCH_FAILED',
  'SET_LOADING_SEARCH',
  'CLEAR_DATA_SEARCH',
);

export type SearchState = {
  dataProducts: Product[];
  isLoading: boolean;
  /** A search was started since the screen opened. */
  searchPerformed: boolean;
};

const initial: SearchState = { dataProducts: [], isLoading: false, searchPerformed: false };

export const getSearchStart = createAction(SearchTypes.GET_SEARCH_START);
export const getSearchSuccess = createAction<{ products?: Product[] }>(SearchTypes.GET_SEARCH_SUCCESS);
export const setLoadingState = createAction<boolean>(SearchTypes.SET_LOADING_SEARCH);
export const clearDataSearch = createAction(SearchTypes.CLEAR_DATA_SEARCH);

export const SearchReducer = slice({
  key: 'SearchReducer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getSearchStart, (state) => {
        state.searchPerformed = true;
      })
      .addCase(getSearchSuccess, (state, { payload }) => {
        state.dataProducts = payload.products ?? [];
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(clearDataSearch, () => initial),
  ),
});
