import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getWalletCardsWithRestrictions, getWalletCheckoutInfo } from '@/api/loyalty.endpoints';
import type { AppThunk } from '@/app/store';
import { getCardsWithRestrictionsSuccess, getCheckoutInfoSuccess, setWalletState } from './wallet.state';

let reads = 0;
/** The latest read that was answered. */
let latest = 0;

/** Reads what the customer's cards pay of the purchase at hand. A failure is silent, but to who asks why. */
export const apiGetWalletCheckoutInfo =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    reads += 1;
    const own = reads;
    return dispatch(
      callApi(getWalletCheckoutInfo, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCheckoutInfo', value }),
        onSuccess: (info) => {
          // What an earlier read brings after a later one is out of date.
          if (own < latest) return;
          latest = own;
          dispatch(getCheckoutInfoSuccess(info));
        },
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
  };

/** Reads which of the customer's cards may not pay for something in the cart. A failure is silent, but to who asks why. */
export const apiGetWalletCardsWithRestrictions =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getWalletCardsWithRestrictions, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCardsWithRestrictions', value }),
        onSuccess: (answer) => void dispatch(getCardsWithRestrictionsSuccess(answer)),
        onError: onFailed ? undefined : () => {},
        onFailed,
      }),
    );
