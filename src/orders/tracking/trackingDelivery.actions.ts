import { type Id, isSameId } from '@/api/parser';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { type Result, isFailed } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getShippingTracking, getTrackingDelivery } from '../deliveries.endpoints';
import { isNewDeliveryStatus } from './trackingDelivery.rules';
import {
  type DeliveringEntry,
  type DeliveryTracking,
  TrackingDeliveryTypes,
  isSelectedDelivery,
  setDigitalTrackingDeliverySuccess,
  setItemSelect,
  setShowView,
  setTrackingDeliveryFailed,
  setTrackingDeliveryState,
  setTrackingDeliverySuccess,
} from './trackingDelivery.state';

/** Selects the delivery that the map shows. */
export const updateItemSelect =
  (delivery: DeliveringEntry): AppThunk =>
  (dispatch) => {
    dispatch(setItemSelect(delivery));
    dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: delivery.online_order === '1' }));
  };

/**
 * Fetches the position of a delivery. Stores it if that delivery is still selected. With `isForBar`, also stores it for
 * the delivery bar, if that is still about the same delivery.
 */
export const apiGetTrackingDelivery =
  (id: Id, isForBar = false): AppThunk<Promise<Result<DeliveryTracking>>> =>
  async (dispatch, getState) => {
    const { isOrder } = getState().TrackingDeliveryReducer;
    const result = await dispatch(fetchQuery(getTrackingDelivery(id), { topic: `delivery ${isOrder} ${id}` }));
    const { TrackingDeliveryReducer: state } = getState();
    const isSelected = isSelectedDelivery(state, id, isOrder);
    if (result.is === 'done' && isSelected) dispatch(setTrackingDeliverySuccess(result.data));
    if (result.is === 'done' && isForBar && isSameId(state.dataDeliveryBox?.id, id)) {
      dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: result.data }));
    }
    if (result.is === 'refused' && isSelected) dispatch(setTrackingDeliveryFailed());
    return result;
  };

/**
 * Selects the delivery of a purchase that has just been loaded, and fetches its position if there is a map. Does
 * nothing while the map is visible, which keeps its own delivery.
 */
export const trackLoadedDelivery =
  (delivery: DeliveringEntry, canShowMap: boolean | undefined): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (RouteManager.currentScene() === RouteManager.mapsTrackingDelivery) return;
    dispatch(updateItemSelect(delivery));
    if (canShowMap && delivery.id) await dispatch(apiGetTrackingDelivery(delivery.id));
  };

/**
 * Updates the delivery bar, or hides it without a delivery. If the customer has closed the bar, this function only
 * opens it again for a new delivery or a new status.
 */
const updateDeliveryBar =
  (entry: DeliveringEntry | undefined): AppThunk =>
  (dispatch, getState) => {
    const { dataDeliveryBox } = getState().TrackingDeliveryReducer;
    const isNew = isNewDeliveryStatus(entry, dataDeliveryBox);
    dispatch(setTrackingDeliveryState({ prop: 'dataDeliveryBox', value: entry }));
    if (isNew) dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: undefined }));
    if (isNew || !entry) dispatch(setTrackingDeliveryState({ prop: 'showView', value: isNew }));
    if (!entry) dispatch(setDigitalTrackingDeliverySuccess());
  };

/** Fetches the current deliveries, for the delivery bar. Selects the first one if none is selected. */
export const apiGetShippingTracking =
  (options: Pick<QueryOptions, 'topic'> = {}): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const result = await dispatch(fetchQuery(getShippingTracking(), options));
    if (isFailed(result)) dispatch({ type: TrackingDeliveryTypes.SET_DIGITAL_TRACKING_DELIVERY_FAILED });
    if (result.is !== 'done') return result;
    const [entry] = result.data.delivering ?? [];
    dispatch(updateDeliveryBar(entry));
    if (entry?.id && !getState().TrackingDeliveryReducer.itemSelect?.id) {
      dispatch(updateItemSelect(entry));
      void dispatch(apiGetTrackingDelivery(entry.id, true));
    }
    return result;
  };

/**
 * Shows a dismissed delivery bar again. If it contains a delivery, refetches the deliveries: that one may have arrived.
 */
export const showDeliveryBarAgain = (): AppThunk => (dispatch, getState) => {
  dispatch(setShowView());
  if (getState().TrackingDeliveryReducer.dataDeliveryBox) void dispatch(apiGetShippingTracking());
};
