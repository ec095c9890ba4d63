import { endpoint } from '@/api/endpoint';
import type { Id } from '@/api/parser';
import { apiVersion, apiPath } from '@/api/path';
import { parseDeliveries, parseDeliveryTracking } from './tracking/trackingDelivery.parser';

// Separate from `orders.endpoints.ts`: the app fetches deliveries at its start, and usually doesn't load that file
// then.

/** Fetches the deliveries that are on their way. */
export const getShippingTracking = endpoint(parseDeliveries)(
  'GET_DIGITAL_TICKET_DELIVERING',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingtracking/delivering`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the truck's position and the arrival time of one delivery. */
export const getTrackingDelivery = endpoint(parseDeliveryTracking)(
  'GET_TRACKING_DELIVERY',
  'GET',
  ({ UserReducer, TrackingDeliveryReducer: { isOrder } }, id: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingtracking/${id}?${apiVersion}&online_order=${isOrder ? 1 : 0}`,
    token: UserReducer.accessToken,
  }),
);
