import { callApi } from '@/api/callApi';
import { getTaquillas } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads where the customer can collect from a locker. A failure says nothing. */
export const apiGetTaquilla = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getTaquillas, {
      busy: (value) => setCheckoutState({ prop: 'isLoadingTaquillas', value }),
      onSuccess: ({ taquillas = [] }) => void dispatch(setCheckoutState({ prop: 'dataTaquilla', value: taquillas })),
      onError: () => {},
    }),
  );
