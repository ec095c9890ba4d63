import type { ShippingMapConfig } from '@/app/configuration/globalConfig';
import { getDistanceFromLatLonInKm } from '@/platform/location/distance';
import type { Position } from '@/platform/location/types';
import type { MapCamera, Region } from '@/platform/maps/types';
import { getAltitudes, getAutoZoom, getZoom } from './trackingDelivery.rules';
import type { DeliveryTracking } from './trackingDelivery.state';

/** The backend sends 0 for unknown coordinates. */
const toPosition = (latitude?: number, longitude?: number): Position | undefined =>
  latitude && longitude ? { latitude, longitude } : undefined;

export const getTruckPosition = (tracking: DeliveryTracking) =>
  toPosition(tracking.delivery_truck_lat, tracking.delivery_truck_lon);

export const getDestinationPosition = (tracking: DeliveryTracking) =>
  toPosition(tracking.delivery_dest_lat, tracking.delivery_dest_lon);

/**
 * Returns the map's first region: around the truck, or all islands of the delivery area while the truck's position is
 * unknown.
 */
export const getInitialRegion = ({ delivery_truck_lat, delivery_truck_lon }: DeliveryTracking): Region => ({
  latitude: delivery_truck_lat || 27.8345204,
  longitude: delivery_truck_lon || -15.8,
  latitudeDelta: delivery_truck_lat ? 0.1 : 5,
  longitudeDelta: delivery_truck_lon ? 0.1 : 5,
});

/** Zoom levels by maximum distance between the centre and the truck, in metres. */
const zoomLevels = [
  [50, 19.2],
  [75, 18.5],
  [125, 17.8],
  [250, 16.8],
  [375, 16.2],
  [500, 15.8],
  [625, 15.3],
  [1000, 14.7],
  [1500, 14],
  [2000, 13.5],
  [4000, 12.8],
  [8000, 11.8],
  [16_000, 10.8],
  [Infinity, 8],
] as const;

/** Returns the direction of the destination as one of eight compass sectors, from 0. Returns -1 for exactly north. */
function getCompassSector(truck: Position, destination: Position): number {
  const [north, east] = [destination.latitude - truck.latitude, destination.longitude - truck.longitude];
  const bearing = (Math.atan2(east, north) * 180) / Math.PI;
  return Math.ceil((bearing < 0 ? bearing + 360 : bearing) / 45) - 1;
}

/**
 * Returns the camera that shows truck and destination. Returns `undefined` if automatic zoom is off or a position is
 * unknown.
 */
export function getMapCamera(
  tracking: DeliveryTracking,
  config: ShippingMapConfig | null | undefined,
): MapCamera | undefined {
  const [truck, destination] = [getTruckPosition(tracking), getDestinationPosition(tracking)];
  if (!getAutoZoom(config) || !truck || !destination) return undefined;
  const center = {
    latitude: (truck.latitude + destination.latitude) / 2,
    longitude: (truck.longitude + destination.longitude) / 2,
  };
  const distance = 1000 * getDistanceFromLatLonInKm(truck.latitude, truck.longitude, center.latitude, center.longitude);
  const sector = getCompassSector(truck, destination);
  const [factor, offset] = sector < 0 ? [1, 0] : [getAltitudes(config)[sector], getZoom(config)[sector]];
  const zoom = zoomLevels.find(([metres]) => distance < metres)?.[1] ?? 8;
  return { center, altitude: distance * Number(factor ?? 0), zoom: zoom + Number(offset ?? 0) };
}
