/*
 * Holds the recent scans and the progress of the current one. For a scan, `apiGetScan` sets
 * `sought` and `isLoading` before its request, and adds the product on success. It then compares
 * `sought` with its own code, so that an overtaken request leaves the loading state to the later
 * one.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { isSameId } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { Product } from '@/catalog/product/product.state';

export type ScanState = {
  /** Scanned products: newest first, without duplicates. */
  scanRecentData: Product[];
  isLoading: boolean;
  /** The last code whose product was requested. Responses for earlier codes don't open a product. */
  sought: string;
  error: string;
};

export const ScanTypes = actionTypes('GET_SCAN_SUCCESS', 'UPDATE_SCAN', 'SET_LOADING_SCAN', 'SET_SOUGHT_SCAN');

const initial: ScanState = { scanRecentData: [], isLoading: false, sought: '', error: '' };

export const getScanSuccess = createAction<Product>(ScanTypes.GET_SCAN_SUCCESS);
/** Replaces a scanned product with its current data. */
export const updateScan = createAction<Product>(ScanTypes.UPDATE_SCAN);
export const setLoadingState = createAction<boolean>(ScanTypes.SET_LOADING_SCAN);
export const setLastScannedCode = createAction<string>(ScanTypes.SET_SOUGHT_SCAN);

export const ScanReducer = slice({
  key: 'ScanReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'sought'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getScanSuccess, (state, { payload }) => {
        // Removing the product before putting it in front keeps its id unique. Scanning 1, 2, 1
        // gives [1, 2], with the data of the last scan.
        const others = state.scanRecentData.filter(({ product_id }) => !isSameId(product_id, payload.product_id));
        state.scanRecentData = [payload, ...others];
      })
      .addCase(updateScan, (state, { payload }) => {
        // Keeps the order, since a refetch isn't a scan. A product that isn't in the list is
        // ignored.
        state.scanRecentData = state.scanRecentData.map((product) =>
          isSameId(product.product_id, payload.product_id) ? payload : product,
        );
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setLastScannedCode, (state, { payload }) => {
        state.sought = payload;
      }),
  ),
});
