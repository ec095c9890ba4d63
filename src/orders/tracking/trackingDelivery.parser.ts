import { id, listOf, number, record, text } from '@/api/parser';
import { parseAddress } from '../purchase/purchase.parser';
import type { DeliveringEntry, DeliveryTracking } from './trackingDelivery.state';

const parseDeliveringEntry = record<DeliveringEntry>(
  {},
  {
    id,
    online_order: text,
    increment_id: id,
    shipping_status: text,
    shipping_address: parseAddress,
    topbar_title: text,
    topbar_message: text,
  },
);

export const parseDeliveries = record<{ delivering?: DeliveringEntry[] }>(
  {},
  { delivering: listOf(parseDeliveringEntry) },
);

export const parseDeliveryTracking = record<DeliveryTracking>(
  {},
  {
    time_left: text,
    time_message: text,
    stop_left: text,
    stops_left_message: text,
    calculated_time_message: text,
    tab_message: text,
    truck_time_message: text,
    truck_time_length: number,
    delivery_truck_lat: number,
    delivery_truck_lon: number,
    delivery_dest_lat: number,
    delivery_dest_lon: number,
  },
);
