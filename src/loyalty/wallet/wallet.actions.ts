import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getWalletCards } from '@/api/loyalty.endpoints';
import type { AppThunk } from '@/app/store';
import { getWalletCardsSuccess, setWalletState } from './wallet.state';

/** Loads all the customer's cards. Without `onFailed` a dialog tells of a refusal. */
export const apiGetWalletCards =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getWalletCards, {
        busy: (value) => setWalletState({ prop: 'isLoadingGetCards', value }),
        onSuccess: (answer) => void dispatch(getWalletCardsSuccess(answer)),
        onFailed,
      }),
    );
