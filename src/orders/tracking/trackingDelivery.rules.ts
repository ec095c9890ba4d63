import { Platform } from 'react-native';
import { isSameId } from '@/api/parser';
import type { ShippingMapConfig } from '@/app/configuration/globalConfig';
import type { NumberLike } from '@/catalog/product/product.state';
import type { Order } from '../orders/orders.state';
import type { DigitalTicket } from '../tickets/digitalTicket.state';
import type { DeliveringEntry, DeliveryTracking } from './trackingDelivery.state';

type Tracking = DeliveryTracking | null | undefined;
type MapConfig = ShippingMapConfig | null | undefined;

export const getOrderDelivery = ({ order_id, shipping_address }: Order): DeliveringEntry => ({
  id: order_id,
  online_order: '1',
  shipping_address,
});

export const getTicketDelivery = ({ entity_id, shipping_address }: DigitalTicket): DeliveringEntry => ({
  id: entity_id,
  shipping_address,
});

/** Returns true for a delivery that isn't the last known one, or whose status has changed. */
export const isNewDeliveryStatus = (entry: DeliveringEntry | undefined, known: DeliveringEntry | undefined): boolean =>
  entry !== undefined &&
  !(
    known &&
    isSameId(entry.id, known.id) &&
    entry.online_order === known.online_order &&
    entry.shipping_status === known.shipping_status
  );

const withLineBreaks = (text = '') => text.replaceAll('/n', '\n');

export const getTimeLeft = (tracking: Tracking) => tracking?.time_left ?? '00:00';
export const getTimeMessage = (tracking: Tracking) => tracking?.time_message ?? '';
/** Returns the number of stops left before this delivery, which can be 0, or `undefined` if unknown. */
export const getStopLeft = (tracking: Tracking) => tracking?.stop_left ?? undefined;
export const getStopsLeftMessage = (tracking: Tracking) => withLineBreaks(tracking?.stops_left_message);
export const getCalculatedTimeMessage = (tracking: Tracking) => withLineBreaks(tracking?.calculated_time_message);
export const getTabMessage = (tracking: Tracking) => withLineBreaks(tracking?.tab_message);
export const getTruckTimeMessage = (tracking: Tracking) => withLineBreaks(tracking?.truck_time_message);
/** Returns the width of the text above the truck, for iOS. */
export const getTruckTimeLength = (tracking: Tracking) => tracking?.truck_time_length ?? 100;

/** Altitudes or zooms of the map for each compass direction of the destination, if the configuration has none. */
const defaultSectorValues: readonly NumberLike[] = Array.from({ length: 9 }, () => 0);

export const getAutoZoom = (config: MapConfig) => Boolean(config?.auto_zoom);
export const getAltitudes = (config: MapConfig) => config?.altitudes ?? defaultSectorValues;
export const getZoom = (config: MapConfig) => config?.zooms ?? defaultSectorValues;
/** Returns the width of the text above the truck, for platforms other than iOS. */
export const getFixedTruckMessageLength = (config: MapConfig) =>
  Number.parseInt(String(config?.fixed_truck_message_length), 10) || 100;

/**
 * Returns the text above the truck on the map, and its width. The width comes from the response on iOS, and from the
 * configuration on other platforms.
 */
export const getTruckCallout = (tracking: DeliveryTracking, config: MapConfig) => {
  const text = getTruckTimeMessage(tracking);
  const width = Platform.OS === 'ios' ? getTruckTimeLength(tracking) : getFixedTruckMessageLength(config);
  return text ? { text, width } : undefined;
};
