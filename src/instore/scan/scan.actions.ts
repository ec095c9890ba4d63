import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchQuery } from '@/api/fetchQuery';
import { showError } from '@/api/showError';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getProduct } from '@/catalog/catalog.endpoints';
import type { Product } from '@/catalog/product/product.state';
import { showProduct } from '@/catalog/productsList/productCard.actions';
import { getScan } from '../instore.endpoints';
import { getScanSuccess, setLastScannedCode, setLoadingState, updateScan } from './scan.state';

/**
 * Fetches the product with a barcode, and adds it to the recently scanned products. Opens the product, unless the
 * customer has left the scanner or scanned another code since.
 */
export const apiGetScan =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setLastScannedCode(code));
    dispatch(setLoadingState(true));
    const result = await dispatch(fetchQuery(getScan(code), { topic: `barcode ${code}` }));
    if (result.is === 'done') dispatch(getScanSuccess(result.data));
    if (getState().ScanReducer.sought !== code) return;
    dispatch(setLoadingState(false));
    if (RouteManager.currentScene() !== RouteManager.scan) return;
    if (result.is === 'done') dispatch(showProduct(result.data));
    else showError(result);
  };

/** Refetches a recently scanned product in the background: its price may be from another day. */
export const refetchScan = (id: Product['product_id']) =>
  fetchAndStore(getProduct(id), { topic: `scanned product ${id}`, inBackground: true, succeeded: updateScan });
