import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setShopSelected } from '../tickets/digitalTicket.state';
import { updateItemSelect } from '../tracking/trackingDelivery.actions';
import { getOrderDelivery } from '../tracking/trackingDelivery.rules';
import { TrackingStatusHelper } from '../tracking/trackingStatus.rules';
import { chooseOrder } from './orders.actions';
import type { Order } from './orders.state';

/** Opens an order from a list. Adds a delivery tab to its screen if the order's status has one. */
export const openOrder =
  (order: Order): AppThunk =>
  (dispatch, getState) => {
    dispatch(chooseOrder(order));
    // Also deselects a receipt, so that its screen loads it again after Back.
    dispatch(setShopSelected(order));
    const { shippingStatus } = getState().AppReducer;
    const status = TrackingStatusHelper.getShippingStatus(order);
    if (!TrackingStatusHelper.getShippingStatusOpenShippingTab(shippingStatus, status)) {
      RouteManager.route(RouteManager.ordersDetail);
      return;
    }
    dispatch(updateItemSelect(getOrderDelivery(order)));
    RouteManager.route(RouteManager.ordersGroup, { type: 'push' });
  };
