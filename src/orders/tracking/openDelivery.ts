import { choosePurchase } from '@/app/links/purchase';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { updateItemSelect } from './trackingDelivery.actions';
import { type DeliveringEntry, setTrackingDeliveryState } from './trackingDelivery.state';
import { TrackingStatusHelper } from './trackingStatus.rules';

export const hideDeliveryBar = () => setTrackingDeliveryState({ prop: 'showView', value: false });

const openDeliveryMap =
  (delivery: DeliveringEntry): AppThunk =>
  (dispatch, getState) => {
    dispatch(updateItemSelect(delivery));
    const { location, locationBox = null } = getState().TrackingDeliveryReducer;
    if (!location) dispatch(setTrackingDeliveryState({ prop: 'location', value: locationBox }));
    dispatch(hideDeliveryBar());
    const { mapsTrackingDelivery } = RouteManager;
    if (RouteManager.currentScene() !== mapsTrackingDelivery) RouteManager.route(mapsTrackingDelivery);
  };

/** Opens the map if the delivery is on its way, otherwise the purchase. */
export const openDelivery =
  (delivery: DeliveringEntry): AppThunk =>
  (dispatch) => {
    if (TrackingStatusHelper.getShippingStatus(delivery) === 'delivering') return dispatch(openDeliveryMap(delivery));
    const isTicket = !TrackingStatusHelper.getOnlineOrder(delivery);
    const id = isTicket ? TrackingStatusHelper.getId(delivery) : TrackingStatusHelper.getIncrementId(delivery);
    dispatch(choosePurchase({ id, isTicket }));
    dispatch(hideDeliveryBar());
    RouteManager.route(isTicket ? RouteManager.digitalTicketGroup : RouteManager.ordersGroup);
  };
