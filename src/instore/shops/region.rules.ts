import type { Position } from '@/platform/location/types';
import type { Region } from '@/platform/maps/types';

/** Region that contains all islands with shops. */
export const ALL_ISLANDS_REGION: Region = {
  latitude: 28.0024815,
  longitude: -15.3862906,
  latitudeDelta: 6,
  longitudeDelta: 6,
};

/** Returns a region around a position. `span` is its size in degrees. */
export const regionAround = ({ latitude, longitude }: Position, span: number): Region => ({
  latitude,
  longitude,
  latitudeDelta: span,
  longitudeDelta: span,
});

/** Like `regionAround`, but keeps the map's zoom if the customer has zoomed in further. */
export const regionKeepingZoom = (
  position: Position,
  span: number,
  { latitudeDelta, longitudeDelta }: Region,
): Region => ({
  ...regionAround(position, span),
  latitudeDelta: Math.min(latitudeDelta, span),
  longitudeDelta: Math.min(longitudeDelta, span),
});

/** Returns true if the centre of the map has moved. Ignores small differences after a render or a resize. */
export const hasMapMoved = (region: Region, { latitude, longitude, latitudeDelta }: Region): boolean =>
  Math.max(Math.abs(region.latitude - latitude), Math.abs(region.longitude - longitude)) > latitudeDelta / 50;
