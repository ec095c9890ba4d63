import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { NumberLike } from '@/catalog/product/product.state';
import type { PurchaseAddress } from '../orders/orders.state';

/** Delivery of an online order or of a purchase in a shop. */
export type DeliveringEntry = {
  id?: Id;
  /** "1" for an online order, anything else for a purchase in a shop. */
  online_order?: string;
  increment_id?: Id;
  shipping_status?: string;
  shipping_address?: PurchaseAddress;
  topbar_title?: string;
  topbar_message?: string;
};

/** Position and expected arrival of a delivery. In most messages, "/n" is a line break. */
export type DeliveryTracking = {
  time_left?: string;
  time_message?: string;
  /** Number of stops left before this delivery, which can be 0. Missing if unknown. */
  stop_left?: NumberLike | null;
  stops_left_message?: string;
  calculated_time_message?: string;
  tab_message?: string;
  truck_time_message?: string;
  truck_time_length?: number;
  delivery_truck_lat?: number;
  delivery_truck_lon?: number;
  delivery_dest_lat?: number;
  delivery_dest_lon?: number;
};

export type TrackingDeliveryState = {
  /** Position of the selected delivery. */
  location: DeliveryTracking | null;
  errorDelivery: boolean;
  /** The selected delivery. If a purchase was opened, only its id, kind and address are known. */
  itemSelect: DeliveringEntry | null;
  /** True while the delivery bar may be shown. Closing the bar sets it to false. */
  showView: boolean;
  digitalTicketDelivery: DeliveringEntry | null;
  dataDelivery: DeliveringEntry | null;
  /** Delivery in the delivery bar. `locationBox` is its position. */
  dataDeliveryBox?: DeliveringEntry;
  locationBox?: DeliveryTracking;
  /** True if `itemSelect` is an online order, false for a purchase in a shop. */
  isOrder?: boolean;
};

export const TrackingDeliveryTypes = actionTypes(
  'CLEAR_DATA_TRACKING_DELIVERY',
  'SET_TRACKING_DELIVERY_SUCCESS',
  'SET_TRACKING_DELIVERY_FAILED',
  'SET_DIGITAL_TRACKING_DELIVERY_SUCCESS',
  'SET_DIGITAL_TRACKING_DELIVERY_FAILED',
  'SET_ITEM_SELECT',
  'SET_SHOW_VIEW',
  'SET_TRACKING_DELIVERY_STATE',
);

/** Compares the kind, too: an order and a purchase in a shop can have the same id. */
export const isSelectedDelivery = (state: TrackingDeliveryState, id: Id | undefined, isOrder = false): boolean =>
  isSameId(state.itemSelect?.id, id) && (state.isOrder ?? false) === isOrder;

/** Applies a change to the state. Clears the position if another delivery is selected now. */
function applyChange(state: TrackingDeliveryState, change: () => void): void {
  const { itemSelect, isOrder } = state;
  change();
  if (isSelectedDelivery(state, itemSelect?.id, isOrder)) return;
  state.location = null;
  state.errorDelivery = false;
}

const initial: TrackingDeliveryState = {
  location: null,
  errorDelivery: false,
  itemSelect: null,
  showView: false,
  digitalTicketDelivery: null,
  dataDelivery: null,
};

/** Stores the position of the selected delivery. */
export const setTrackingDeliverySuccess = createAction<DeliveryTracking>(
  TrackingDeliveryTypes.SET_TRACKING_DELIVERY_SUCCESS,
);
export const setTrackingDeliveryFailed = createAction(TrackingDeliveryTypes.SET_TRACKING_DELIVERY_FAILED);
export const setDigitalTrackingDeliverySuccess = createAction<DeliveringEntry | undefined>(
  TrackingDeliveryTypes.SET_DIGITAL_TRACKING_DELIVERY_SUCCESS,
);
/** Selects a delivery without setting `isOrder`. `updateItemSelect` sets both. */
export const setItemSelect = createAction<DeliveringEntry>(TrackingDeliveryTypes.SET_ITEM_SELECT);
/** Allows the delivery bar to appear. */
export const setShowView = createAction(TrackingDeliveryTypes.SET_SHOW_VIEW);
export const setTrackingDeliveryState = createAction<Field<TrackingDeliveryState>>(
  TrackingDeliveryTypes.SET_TRACKING_DELIVERY_STATE,
);
export const clearDataTrackingDelivery = createAction(TrackingDeliveryTypes.CLEAR_DATA_TRACKING_DELIVERY);

export const TrackingDeliveryReducer = slice({
  key: 'TrackingDeliveryReducer',
  owner: 'customer',
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setTrackingDeliverySuccess, (state, { payload }) => {
        state.location = payload;
        state.errorDelivery = false;
      })
      .addCase(setTrackingDeliveryFailed, (state) => {
        state.errorDelivery = true;
      })
      .addCase(setDigitalTrackingDeliverySuccess, (state, { payload = null }) => {
        state.digitalTicketDelivery = payload;
      })
      .addCase(setItemSelect, (state, { payload }) =>
        applyChange(state, () => {
          state.itemSelect = payload;
        }),
      )
      .addCase(setShowView, (state) => {
        state.showView = true;
      })
      .addCase(setTrackingDeliveryState, (state, action) => applyChange(state, () => setField(state, action)))
      .addCase(clearDataTrackingDelivery, () => initial),
  ),
});
