import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { openOrder } from '../orders/openOrder';
import { updateItemSelect } from '../tracking/trackingDelivery.actions';
import { getTicketDelivery } from '../tracking/trackingDelivery.rules';
import { TrackingStatusHelper } from '../tracking/trackingStatus.rules';
import { type Purchase, setShopSelected } from './digitalTicket.state';

/** Opens a purchase from the list. For some statuses, its screen has a delivery tab. */
export const openPurchase =
  (purchase: Purchase): AppThunk =>
  (dispatch, getState) => {
    const { is_ticket, entity_id, order_id } = purchase;
    const id = is_ticket ? entity_id : order_id;
    const status = TrackingStatusHelper.getShippingStatus(purchase);
    const isDelivery = TrackingStatusHelper.getShippingStatusOpenShippingTab(
      getState().AppReducer.shippingStatus,
      status,
    );
    if (isDelivery) {
      dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventHomeDeliverySectionAccess, rating: id }));
    }
    if (!is_ticket) {
      dispatch(openOrder(purchase));
      return;
    }
    dispatch(setShopSelected(purchase));
    if (!isDelivery) {
      RouteManager.route(RouteManager.digitalTicketDetail, { type: 'push' });
      return;
    }
    dispatch(updateItemSelect(getTicketDelivery(purchase)));
    RouteManager.route(RouteManager.digitalTicketGroup, { type: 'push' });
  };
