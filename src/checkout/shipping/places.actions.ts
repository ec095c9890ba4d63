import { callApi } from '@/api/callApi';
import { getPickupPoints, getTaquillas } from '@/api/checkout.endpoints';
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

/** Reads the pickup points. A failure says nothing. */
export const apiGetPickupPoint = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getPickupPoints, {
      busy: (value) => setCheckoutState({ prop: 'isLoadingPickupPoints', value }),
      onSuccess: ({ pickup_points = [] }) =>
        void dispatch(setCheckoutState({ prop: 'pickupPointsShops', value: pickup_points })),
      onError: () => {},
    }),
  );
