/*
 * Holds the outcome of the plain search while its screen is open. `getSearchStart` begins a
 * search; then a success replaces the products, or a failure leaves them as they were. The loading
 * flag has its own action, so it changes independently of the outcome. `clearDataSearch` returns
 * everything to the empty start.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { LoadFailure } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { Product } from '../product/product.state';

export const SearchTypes = actionTypes(
  'GET_SEARCH_START',
  'GET_SEARCH_SUCCESS',
  'GET_SEARCH_FAILED',
  'SET_LOADING_SEARCH',
  'CLEAR_DATA_SEARCH',
);

export type SearchState = {
  dataProducts: Product[];
  isLoading: boolean;
  /** True from the first search until the screen closes. */
  searchPerformed: boolean;
  /** Failure of the last search. The products, if any, are from an earlier one. */
  loadFailed: false | LoadFailure;
};

const initial: SearchState = { dataProducts: [], isLoading: false, searchPerformed: false, loadFailed: false };

export const getSearchStart = createAction(SearchTypes.GET_SEARCH_START);
export const getSearchSuccess = createAction<{ products?: Product[] }>(SearchTypes.GET_SEARCH_SUCCESS);
export const getSearchFailed = createAction<LoadFailure>(SearchTypes.GET_SEARCH_FAILED);
export const setLoadingState = createAction<boolean>(SearchTypes.SET_LOADING_SEARCH);
export const clearDataSearch = createAction(SearchTypes.CLEAR_DATA_SEARCH);

export const SearchReducer = slice({
  key: 'SearchReducer',
  owner: 'device',
  // The screen is empty each time it opens.
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getSearchStart, (state) => {
        state.searchPerformed = true;
        // An earlier failure message goes at once, not only when the new search succeeds.
        state.loadFailed = false;
      })
      .addCase(getSearchSuccess, (state, { payload }) => {
        // A response without products empties the list, so that products from an earlier search
        // don't pass for matches.
        state.dataProducts = payload.products ?? [];
      })
      .addCase(getSearchFailed, (state, { payload }) => {
        state.loadFailed = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(clearDataSearch, () => initial),
  ),
});
