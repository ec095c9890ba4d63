import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getShippingTracking, getTrackingDelivery } from '@/api/orders.endpoints';
import type { AppThunk } from '@/app/store';
import {
  TrackingDeliveryTypes,
  isFollowed,
  setDigitalTrackingDeliverySuccess,
  setItemSelect,
  setShowView,
  setTrackingDeliveryFailed,
  setTrackingDeliveryState,
  setTrackingDeliverySuccess,
} from './trackingDelivery.state';

type Asked = {
  /** The customer knows already that the backend is in trouble. */
  isSilent?: boolean;
  onFailed?: OnFailed;
};

/**
 * Asks where a purchase's delivery is. `isForBar` keeps the answer for the delivery bar too. Should the customer look at
 * another delivery by then, it counts only there.
 */
export const apiGetTrackingDelivery =
  (id: string, isForBar = false, { isSilent = false, onFailed }: Asked = {}): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { isOrder } = getState().TrackingDeliveryReducer;
    const isAwaited = () => isFollowed(getState().TrackingDeliveryReducer, id, isOrder);
    return dispatch(
      callApi((onError, onSuccess) => getTrackingDelivery(id, isSilent, onError, onSuccess), {
        onSuccess: (tracking) => {
          if (isAwaited()) dispatch(setTrackingDeliverySuccess(tracking));
          if (isForBar) dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: tracking }));
        },
        onError: () => {
          if (isAwaited()) dispatch(setTrackingDeliveryFailed());
        },
        onFailed,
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

/** Brings the delivery bar back. What it told before may have arrived meanwhile: then it goes again. */
export const showDeliveryAgain = (): AppThunk => (dispatch, getState) => {
  dispatch(setShowView());
  if (getState().TrackingDeliveryReducer.dataDeliveryBox) void dispatch(apiGetShippingTracking());
};
