/*
 * Describes the requests for the deliveries under way and for tracking a single one, with parsers
 * that replace the default one, which accepts any object.
 */
import { parseDeliveries, parseDeliveryTracking } from '@/orders/tracking/trackingDelivery.parser';
import type { Id } from './parser';
import { endpoint } from './endpoint';
import { apiVersion, apiPath } from './path';

// A separate file, because the start fetches current deliveries, but nothing else about orders.

export const getShippingTracking = endpoint(parseDeliveries)(
  'GET_DIGITAL_TICKET_DELIVERING',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingtracking/delivering`,
    token: UserReducer.accessToken,
  }),
);

/**
 * `isOrder` is read when the request is sent, so it must be in the state by then: true gives
 * `online_order=1`, false 0.
 */
export const getTrackingDelivery = endpoint(parseDeliveryTracking)(
  'GET_TRACKING_DELIVERY',
  'GET',
  ({ UserReducer, TrackingDeliveryReducer: { isOrder } }, id: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingtracking/${id}?${apiVersion}&online_order=${isOrder ? 1 : 0}`,
    token: UserReducer.accessToken,
  }),
);
