import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { getShippingTracking, getTrackingDelivery } from '@/api/deliveries.endpoints';
import { type Result, isFailed } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { isNewDeliveryStatus } from './trackingDelivery.rules';
import {
  type DeliveringEntry,
  type DeliveryTracking,
  TrackingDeliveryTypes,
  isFollowed,
  setDigitalTrackingDeliverySuccess,
  setItemSelect,
  setShowView,
  setTrackingDeliveryFailed,
  setTrackingDeliveryState,
  setTrackingDeliverySuccess,
} from './trackingDelivery.state';

/** From now on, this purchase's delivery is the one that is followed. */
export const updateItemSelect =
  (delivery: DeliveringEntry): AppThunk =>
  (dispatch) => {
    dispatch(setItemSelect(delivery));
    dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: delivery.online_order === '1' }));
  };

/**
 * Asks where a purchase's delivery is. `isForBar` keeps the answer for the delivery bar too. Should the customer look at
 * another delivery by then, it counts only there.
 */
export const apiGetTrackingDelivery =
  (id: Id, isForBar = false): AppThunk<Promise<Result<DeliveryTracking>>> =>
  async (dispatch, getState) => {
    const { isOrder } = getState().TrackingDeliveryReducer;
    const result = await dispatch(fetchQuery(getTrackingDelivery(id), { topic: `delivery ${isOrder} ${id}` }));
    const { TrackingDeliveryReducer: state } = getState();
    const isAwaited = isFollowed(state, id, isOrder);
    if (result.is === 'done' && isAwaited) dispatch(setTrackingDeliverySuccess(result.data));
    if (result.is === 'done' && isForBar && isSameId(state.dataDeliveryBox?.id, id)) {
      dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: result.data }));
    }
    if (result.is === 'refused' && isAwaited) dispatch(setTrackingDeliveryFailed());
    return result;
  };

/**
 * Follows the delivery of a purchase that has just been loaded, and learns where it is once a map can show that. Whoever
 * looks at a map goes on with the delivery that is there.
 */
export const trackLoadedDelivery =
  (delivery: DeliveringEntry, canShowMap: boolean | undefined): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (RouteManager.currentScene() === RouteManager.mapsTrackingDelivery) return;
    dispatch(updateItemSelect(delivery));
    if (canShowMap && delivery.id) await dispatch(apiGetTrackingDelivery(delivery.id));
  };

/** The delivery bar tells of a delivery, or goes. What the customer has put away comes back with news alone. */
const showInBar =
  (entry: DeliveringEntry | undefined): AppThunk =>
  (dispatch, getState) => {
    const { dataDeliveryBox } = getState().TrackingDeliveryReducer;
    const isNew = isNewDeliveryStatus(entry, dataDeliveryBox);
    dispatch(setTrackingDeliveryState({ prop: 'dataDeliveryBox', value: entry }));
    if (isNew) dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: undefined }));
    if (isNew || !entry) dispatch(setTrackingDeliveryState({ prop: 'showView', value: isNew }));
    if (!entry) dispatch(setDigitalTrackingDeliverySuccess());
  };

/** Finds the customer's deliveries under way, for the delivery bar. While none is followed, it is the first. */
export const apiGetShippingTracking = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const result = await dispatch(fetchQuery(getShippingTracking()));
  if (isFailed(result)) dispatch({ type: TrackingDeliveryTypes.SET_DIGITAL_TRACKING_DELIVERY_FAILED });
  if (result.is !== 'done') return result;
  const [entry] = result.data.delivering ?? [];
  dispatch(showInBar(entry));
  if (entry?.id && !getState().TrackingDeliveryReducer.itemSelect?.id) {
    dispatch(updateItemSelect(entry));
    void dispatch(apiGetTrackingDelivery(entry.id, true));
  }
  return result;
};

/** Brings the delivery bar back. What it told before may have arrived meanwhile: then it goes again. */
export const showDeliveryAgain = (): AppThunk => (dispatch, getState) => {
  dispatch(setShowView());
  if (getState().TrackingDeliveryReducer.dataDeliveryBox) void dispatch(apiGetShippingTracking());
};
