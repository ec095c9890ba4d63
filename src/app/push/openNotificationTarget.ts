/*
 * Takes a push message to its scene: it reports the analytics event, asks for confirmation if
 * needed, waits for the app, prepares the data and then routes. Everything after the confirmation
 * is in one thunk, so a declined message selects and loads nothing.
 */
import { isLoggedIn } from '@/account/session/session.rules';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { choosePurchase } from '@/app/links/purchase';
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

/** Selects a purchase, and fetches the current deliveries. The purchase's scene loads the purchase itself. */
const selectPurchase =
  (id: string, isTicket: boolean): AppThunk =>
  (dispatch, getState) => {
    if (!id) return;
    // Stored before the login check, so that a guest's selection is still there when the scene
    // opens after the login.
    dispatch(choosePurchase({ id, isTicket }));
    if (isLoggedIn(getState())) void dispatch(apiGetShippingTracking());
  };

/** Prepares the data of some target scenes before they open. */
const loadTargetData =
  ({ dataInternalLink, dataEntityId, typeEntityId }: NotificationParams): AppThunk =>
  (dispatch, getState) => {
    // Keys without a case need no preparation. The ticket and order scenes fix `isTicket` by their
    // key, but `ratingHomeService` takes it from the purchase type: '1' selects a ticket, '2' an
    // order.
    switch (dataInternalLink) {
      case 'rating':
        if (isLoggedIn(getState())) void dispatch(apiGetLatestPurchases());
        return;
      case 'mapsTrackingDelivery':
        // Without a selection, the map shows the current delivery.
        dispatch(updateItemSelect({}));
        return;
      case 'digitalTicketGroup':
      case 'digitalTicketTrackingDelivery':
        return dispatch(selectPurchase(dataEntityId, true));
      case 'ordersGroup':
      case 'orderTrackingDelivery':
        return dispatch(selectPurchase(dataEntityId, false));
      case 'ratingHomeService':
        if (dataEntityId) dispatch(choosePurchase({ id: dataEntityId, isTicket: isShopPurchase(typeEntityId) }));
        dispatch(setTrackingDeliveryState({ prop: 'showView', value: false }));
    }
  };

/**
 * The selection must come before the routing, because the openers of the purchase scenes pass on
 * only a scene key, not the id.
 */
const openTargetScene =
  (params: NotificationParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(waitUntilAppIsReady());
    dispatch(loadTargetData(params));
    // Read after the wait, so that it includes what the start-up has stored. Without a title, the
    // routing uses its own default.
    const { AppReducer } = getState();
    const { dataInternalLink, dataEntityId, typeEntityId } = params;
    const title = AppReducer.anniversary2020?.title;
    routingViewPushNotification(dataInternalLink, dataEntityId, typeEntityId, title);
  };

/** Opens the scene of a push message. Asks first if the message arrived while the app was in use. */
export const openNotificationTarget =
  (params: NotificationParams): AppThunk =>
  (dispatch) => {
    // Reported before the customer answers, so a declined message counts as well.
    const tag = analyticsEvents.get(params.dataInternalLink);
    if (tag) dispatch(analytics360({ tag }));
    const open = () => void dispatch(openTargetScene(params));
    if (params.foreground) confirmOpening(params.message, open);
    else open();
  };
