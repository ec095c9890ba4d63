import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Position } from '@/platform/location/types';

/** Part of a map: its center, and its height and width in degrees. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

/** View of a map. Apple's maps use the altitude in meters, the others the zoom. */
export type Camera = { center: Position; altitude: number; zoom: number };

export type MapMarker = {
  id: string;
  /** The marker moves to a new position with an animation. */
  position: Position;
  /** Name for screen readers. */
  name: string;
  /** One of the app's images. The middle of its lower edge marks the position. */
  image: ImageSourcePropType;
  onPress?: () => void;
  /** Text above the marker. It opens with the marker, and again after each movement. */
  callout?: { text: string; width: number };
};

export type MapProps = {
  /** The visible region, or a part of it. The map moves when it changes. */
  region: Region;
  /** Called after each movement, by the customer or by the app. */
  onMove?: (region: Region) => void;
  /** The map flies there when it changes. */
  camera?: Camera;
  markers: readonly MapMarker[];
  /** Shows the customer's position, if the phone knows it. */
  showsCustomer: boolean;
};

/** A map that fills its container. Without maps, and for screen readers, it is a list of its markers. */
export type MapComponent = ComponentType<MapProps>;
