import { isLoggedIn } from '@/account/session/session.rules';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { choosePurchase, loadPurchase } from '@/app/links/purchase';
import { untilAppIsReady } from '@/app/links/ready';
import type { AppThunk } from '@/app/store';
import { apiGetLatestPurchases } from '@/orders/tickets/digitalTicket.actions';
import { apiGetShippingTracking, updateItemSelect } from '@/orders/tracking/trackingDelivery.actions';
import { setTrackingDeliveryState } from '@/orders/tracking/trackingDelivery.state';
import { confirmOpening } from './confirmOpening';
import { type NotificationParams, isShopPurchase } from './notification';
import { routingViewPushNotification } from './pushRouting';

const events = new Map<string, AnalyticsEventType>([
  ['vemoTurn', AnalyticsEventType.AnalyticsEventVemoTurnThreeTurnsLeft],
  ['rating', AnalyticsEventType.AnalyticsEventPurchaseRatingPushNotification],
  ['ratingHomeService', AnalyticsEventType.AnalyticsEventHomeDeliveryRatingPushNotification],
]);

/** Puts a purchase on show. A guest's is loaded by its scene, which the login opens. */
const showPurchase =
  (id: string, isTicket: boolean, withDeliveries: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!id) return;
    dispatch(choosePurchase({ id, isTicket }));
    if (!isLoggedIn(getState())) return;
    if (withDeliveries) void dispatch(apiGetShippingTracking());
    await dispatch(loadPurchase({ id, isTicket }));
  };

/** Starts loading what the target shows. */
const prepare =
  ({ dataInternalLink, dataEntityId, typeEntityId }: NotificationParams): AppThunk =>
  (dispatch, getState) => {
    switch (dataInternalLink) {
      case 'rating':
        if (isLoggedIn(getState())) dispatch(apiGetLatestPurchases());
        return;
      case 'mapsTrackingDelivery':
        // The map looks for the delivery that is under way now.
        dispatch(updateItemSelect({}));
        return;
      case 'digitalTicketGroup':
      case 'digitalTicketTrackingDelivery':
        void dispatch(showPurchase(dataEntityId, true, true));
        return;
      case 'ordersGroup':
      case 'orderTrackingDelivery':
        void dispatch(showPurchase(dataEntityId, false, true));
        return;
      case 'ratingHomeService':
        void dispatch(showPurchase(dataEntityId, isShopPurchase(typeEntityId), false));
        dispatch(setTrackingDeliveryState({ prop: 'showView', value: false }));
    }
  };

const openTarget =
  (params: NotificationParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(untilAppIsReady());
    dispatch(prepare(params));
    const { AppReducer } = getState();
    const { dataInternalLink, dataEntityId, typeEntityId } = params;
    const title = AppReducer.anniversary2020?.title;
    routingViewPushNotification(dataInternalLink, dataEntityId, typeEntityId, title);
  };

/** Leads an app link to its target: at once when the customer has tapped it, else when the customer agrees. */
export const openNotificationTarget =
  (params: NotificationParams): AppThunk =>
  (dispatch) => {
    const tag = events.get(params.dataInternalLink);
    if (tag) dispatch(analytics360({ tag }));
    const open = () => void dispatch(openTarget(params));
    if (params.foreground) confirmOpening(params.message, open);
    else open();
  };
