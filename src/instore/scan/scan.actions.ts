import { callApi, showFailure, showLost } from '@/api/callApi';
import { getScan } from '@/api/instore.endpoints';
import type { AppThunk } from '@/app/store';
import { showProduct } from '@/catalog/productsList/productCard.actions';
import { getScanSuccess, setLoadingState } from './scan.state';

/** The last one is the one that the customer waits for. */
let lookups = 0;

/** Finds the product that a code stands for, and opens its page. */
export const apiGetScan =
  (code: string): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const lookup = ++lookups;
    const ifAwaited = (act: () => void) => void (lookup === lookups && act());
    return dispatch(
      callApi((onError, onSuccess) => getScan(code, onError, onSuccess), {
        busy: (on) => (dispatch) => ifAwaited(() => dispatch(setLoadingState(on))),
        onSuccess: (product) => {
          dispatch(getScanSuccess(product));
          ifAwaited(() => dispatch(showProduct(product)));
        },
        onError: (failure) => ifAwaited(() => showFailure(failure)),
        onLost: () => ifAwaited(showLost),
      }),
    );
  };

/** Who leaves the scanner waits for no answer any more: a product that is found now is only kept among the recent ones. */
export const leaveScanner = (): AppThunk => (dispatch) => {
  lookups += 1;
  dispatch(setLoadingState(false));
};
