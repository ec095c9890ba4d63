import { id, listOf, number, record, text } from '@/api/answer';
import { readAddress } from '../purchase/purchase.reader';
import type { DeliveringEntry, DeliveryTracking } from './trackingDelivery.state';

const readDeliveringEntry = record<DeliveringEntry>(
  {},
  {
    id,
    online_order: text,
    increment_id: id,
    shipping_status: text,
    shipping_address: readAddress,
    topbar_title: text,
    topbar_message: text,
  },
);

export const readDeliveries = record<{ delivering?: DeliveringEntry[] }>(
  {},
  { delivering: listOf(readDeliveringEntry) },
);

export const readDeliveryTracking = record<DeliveryTracking>(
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
