import { callApi } from '@/api/callApi';
import { getShippingTracking, getTrackingDelivery } from '@/api/orders.endpoints';
import type { AppThunk } from '@/app/store';
import {
  TrackingDeliveryTypes,
  setDigitalTrackingDeliverySuccess,
  setItemSelect,
  setTrackingDeliveryFailed,
  setTrackingDeliveryState,
  setTrackingDeliverySuccess,
} from './trackingDelivery.state';

/** Asks where a purchase's delivery is. `isForBar` keeps the answer for the delivery bar too. */
export const apiGetTrackingDelivery =
  (id: string, isForBar = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(
      callApi((onError, onSuccess) => getTrackingDelivery(id, onError, onSuccess), {
        onSuccess: (tracking) => {
          dispatch(setTrackingDeliverySuccess(tracking));
          if (isForBar) dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: tracking }));
        },
        onError: () => void dispatch(setTrackingDeliveryFailed()),
      }),
    );
  };

/** Finds the customer's deliveries under way, and follows the first. */
export const apiGetShippingTracking = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(
    callApi(getShippingTracking, {
      onSuccess: ({ delivering }) => {
        const entry = delivering?.[0];
        if (!entry) {
          dispatch(setTrackingDeliveryState({ prop: 'showView', value: false }));
          dispatch(setDigitalTrackingDeliverySuccess());
          return;
        }
        dispatch(setItemSelect(entry));
        dispatch(setTrackingDeliveryState({ prop: 'dataDeliveryBox', value: entry }));
        // The request for its tracking reads this.
        dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: entry.online_order === '1' }));
        dispatch(setTrackingDeliveryState({ prop: 'showView', value: true }));
        if (entry.id) void dispatch(apiGetTrackingDelivery(entry.id, true));
      },
      onError: () => void dispatch({ type: TrackingDeliveryTypes.SET_DIGITAL_TRACKING_DELIVERY_FAILED }),
    }),
  );
};
