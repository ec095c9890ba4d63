import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Position } from '@/platform/location/types';

/** Part of a map: its center, and its height and width in degrees. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

/** Position of the map's camera. Apple's maps use the altitude in meters, all others the zoom. */
export type MapCamera = { center: Position; altitude: number; zoom: number };

export type MapMarker = {
  id: string;
  /** The marker moves to a new position with an animation. */
  position: Position;
  /** Name for screen readers, and for the list that can replace the map. */
  name: string;
  /** One of the app's images. The middle of its lower edge marks the position. */
  image: ImageSourcePropType;
  onPress?: () => void;
  /** Text above the marker. It opens with the marker, and again after each movement. */
  callout?: { text: string; width: number };
};

export type MapProps = {
  /** The region to show. A new region moves the map. */
  region: Region;
  /** Called after each movement, by the customer or by the app. */
  onMove?: (region: Region) => void;
  /** Position of the camera. A new value moves the map there, with an animation. */
  camera?: MapCamera;
  markers: readonly MapMarker[];
  /** Whether the map shows the customer's position, if the phone knows it. */
  showsCustomer: boolean;
};

/**
 * A map that fills its container. If the phone can't show maps, or has its screen reader on, the markers are a list
 * instead.
 */
export type MapComponent = ComponentType<MapProps>;
