import { callApi } from '@/api/callApi';
import { getDoNotForget } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads what the customer may have forgotten. A failure says nothing. */
export const apiGetDoNotForget = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getDoNotForget, {
      busy: (value) => setCheckoutState({ prop: 'isLoadingDoNotForget', value }),
      onSuccess: ({ products = [] }) => void dispatch(setCheckoutState({ prop: 'dataDoNotForget', value: products })),
      onError: () => {},
    }),
  );
