import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getShippingTracking, getTrackingDelivery } from '@/api/orders.endpoints';
import { newestOnly } from '@/api/newestOnly';
import type { AppThunk } from '@/app/store';
import {
  type DeliveringEntry,
  TrackingDeliveryTypes,
  isFollowed,
  setDigitalTrackingDeliverySuccess,
  setItemSelect,
  setShowView,
  setTrackingDeliveryFailed,
  setTrackingDeliveryState,
  setTrackingDeliverySuccess,
} from './trackingDelivery.state';

/** For a purchase that has to be loaded first: made when that is asked for, and looked at before it is followed. */
export const askToFollow = newestOnly();

/**
 * From now on, this purchase's delivery is the one that is followed; unless the customer has turned to another one while
 * it was loaded. Returns whether it is.
 */
export const updateItemSelect =
  (delivery: DeliveringEntry, isWanted = askToFollow()): AppThunk<boolean> =>
  (dispatch) => {
    if (!isWanted()) return false;
    dispatch(setItemSelect(delivery));
    dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: delivery.online_order === '1' }));
    return true;
  };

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
          if (isForBar && getState().TrackingDeliveryReducer.dataDeliveryBox?.id === id) {
            dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: tracking }));
          }
        },
        onError: () => {
          if (isAwaited()) dispatch(setTrackingDeliveryFailed());
        },
        onFailed,
      }),
    );
  };

/** Follows the delivery of a purchase that has just been loaded, and learns where it is once a map can show that. */
export const followLoaded =
  (delivery: DeliveringEntry, canShowMap: boolean | undefined, isWanted: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isIt = dispatch(updateItemSelect(delivery, isWanted));
    if (isIt && canShowMap && delivery.id) await dispatch(apiGetTrackingDelivery(delivery.id));
  };

/** Finds the customer's deliveries under way, for the delivery bar, and follows the first. */
export const apiGetShippingTracking =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isWanted = askToFollow();
    return dispatch(
      callApi(getShippingTracking, {
        onSuccess: ({ delivering }) => {
          const entry = delivering?.[0];
          if (!entry) {
            dispatch(setTrackingDeliveryState({ prop: 'showView', value: false }));
            dispatch(setDigitalTrackingDeliverySuccess());
            return;
          }
          dispatch(setTrackingDeliveryState({ prop: 'dataDeliveryBox', value: entry }));
          dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: undefined }));
          dispatch(setTrackingDeliveryState({ prop: 'showView', value: true }));
          if (dispatch(updateItemSelect(entry, isWanted)) && entry.id)
            void dispatch(apiGetTrackingDelivery(entry.id, true));
        },
        onError: () => void dispatch({ type: TrackingDeliveryTypes.SET_DIGITAL_TRACKING_DELIVERY_FAILED }),
        onFailed,
      }),
    );
  };

/** Brings the delivery bar back. What it told before may have arrived meanwhile: then it goes again. */
export const showDeliveryAgain = (): AppThunk => (dispatch, getState) => {
  dispatch(setShowView());
  if (getState().TrackingDeliveryReducer.dataDeliveryBox) void dispatch(apiGetShippingTracking());
};
