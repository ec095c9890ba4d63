import type { Position } from '@/platform/location/types';
import type { Region } from '@/platform/maps/types';

/** All islands with a shop. */
export const ISLANDS: Region = {
  latitude: 28.0024815,
  longitude: -15.3862906,
  latitudeDelta: 6,
  longitudeDelta: 6,
};

/** A place and what is around it, so many degrees each way. */
export const regionAround = ({ latitude, longitude }: Position, span: number): Region => ({
  latitude,
  longitude,
  latitudeDelta: span,
  longitudeDelta: span,
});

/** The same, but for a customer who looks from closer already: they stay as close. */
export const regionKeepingZoom = (
  position: Position,
  span: number,
  { latitudeDelta, longitudeDelta }: Region,
): Region => ({
  ...regionAround(position, span),
  latitudeDelta: Math.min(latitudeDelta, span),
  longitudeDelta: Math.min(longitudeDelta, span),
});

/** The customer has moved the map: that it is drawn anew, or gets another size, hardly changes its middle. */
export const isElsewhere = (region: Region, { latitude, longitude, latitudeDelta }: Region): boolean =>
  Math.max(Math.abs(region.latitude - latitude), Math.abs(region.longitude - longitude)) > latitudeDelta / 50;
