import { ask } from '@/api/ask';
import { getScan } from '@/api/instore.endpoints';
import { tell } from '@/api/tell';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { showProduct } from '@/catalog/productsList/productCard.actions';
import { getScanSuccess, setLoadingState } from './scan.state';

/**
 * Finds the product that a code stands for, and opens its page. Who has left the scanner by then waits for no answer any
 * more: the product is only kept among the recent ones.
 */
export const apiGetScan =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(ask(getScan(code), { busy: setLoadingState }));
    if (result.is === 'done') dispatch(getScanSuccess(result.answer));
    if (RouteManager.currentScene() !== RouteManager.scan) return;
    if (result.is === 'done') dispatch(showProduct(result.answer));
    else tell(result);
  };
