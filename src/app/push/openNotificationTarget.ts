import { isLoggedIn } from '@/account/session/session.rules';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { choosePurchase, loadPurchase } from '@/app/links/purchase';
import { waitUntilAppIsReady } from '@/app/links/waitUntilReady';
import type { AppThunk } from '@/app/store';
import { apiGetLatestPurchases } from '@/orders/tickets/digitalTicket.actions';
import { apiGetShippingTracking, updateItemSelect } from '@/orders/tracking/trackingDelivery.actions';
import { setTrackingDeliveryState } from '@/orders/tracking/trackingDelivery.state';
import { confirmOpening } from './confirmOpening';
import { type NotificationParams, isShopPurchase } from './notification';
import { routingViewPushNotification } from './pushRouting';

const analyticsEvents = new Map<string, AnalyticsEventType>([
  ['vemoTurn', AnalyticsEventType.AnalyticsEventVemoTurnThreeTurnsLeft],
  ['rating', AnalyticsEventType.AnalyticsEventPurchaseRatingPushNotification],
  ['ratingHomeService', AnalyticsEventType.AnalyticsEventHomeDeliveryRatingPushNotification],
]);

/** Selects a purchase and loads it. For guests, its scene loads it after the login. */
const selectAndLoadPurchase =
  (id: string, isTicket: boolean, withDeliveries: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!id) return;
    dispatch(choosePurchase({ id, isTicket }));
    if (!isLoggedIn(getState())) return;
    if (withDeliveries) void dispatch(apiGetShippingTracking());
    await dispatch(loadPurchase({ id, isTicket }));
  };

/** Prepares the data of some target scenes before they open. */
const loadTargetData =
  ({ dataInternalLink, dataEntityId, typeEntityId }: NotificationParams): AppThunk =>
  (dispatch, getState) => {
    switch (dataInternalLink) {
      case 'rating':
        if (isLoggedIn(getState())) dispatch(apiGetLatestPurchases());
        return;
      case 'mapsTrackingDelivery':
        // Without a selection, the map shows the current delivery.
        dispatch(updateItemSelect({}));
        return;
      case 'digitalTicketGroup':
      case 'digitalTicketTrackingDelivery':
        void dispatch(selectAndLoadPurchase(dataEntityId, true, true));
        return;
      case 'ordersGroup':
      case 'orderTrackingDelivery':
        void dispatch(selectAndLoadPurchase(dataEntityId, false, true));
        return;
      case 'ratingHomeService':
        void dispatch(selectAndLoadPurchase(dataEntityId, isShopPurchase(typeEntityId), false));
        dispatch(setTrackingDeliveryState({ prop: 'showView', value: false }));
    }
  };

const openTargetScene =
  (params: NotificationParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(waitUntilAppIsReady());
    dispatch(loadTargetData(params));
    const { AppReducer } = getState();
    const { dataInternalLink, dataEntityId, typeEntityId } = params;
    const title = AppReducer.anniversary2020?.title;
    routingViewPushNotification(dataInternalLink, dataEntityId, typeEntityId, title);
  };

/** Opens the scene of a push message. Asks first if the message arrived while the app was in use. */
export const openNotificationTarget =
  (params: NotificationParams): AppThunk =>
  (dispatch) => {
    const tag = analyticsEvents.get(params.dataInternalLink);
    if (tag) dispatch(analytics360({ tag }));
    const open = () => void dispatch(openTargetScene(params));
    if (params.foreground) confirmOpening(params.message, open);
    else open();
  };
