import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Position } from '@/platform/location/types';

/** A part of the earth: its centre, and how many degrees it spans each way. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

/** From where a map is looked at: one kind of map knows only the altitude, in metres, and the other only the zoom. */
export type Camera = { center: Position; altitude: number; zoom: number };

export type MapMarker = {
  id: string;
  /** The marker glides to another one. */
  position: Position;
  /** For those who can't see the map. */
  name: string;
  /** One of the app's own; its tip, in the middle below, stands on the position. */
  picture: ImageSourcePropType;
  onPress?: () => void;
  /** Words over the picture. They show when the marker comes, and again each time that it moves. */
  callout?: { text: string; width: number };
};

export type MapProps = {
  /** What the map shows: at least this. It moves there whenever it is given another one. */
  region: Region;
  /** Gets what is shown after each move, whoever has moved the map. */
  onMove?: (region: Region) => void;
  /** Where the map flies, each time that it is given another one. */
  camera?: Camera;
  markers: readonly MapMarker[];
  /** Marks where the customer is, as far as the phone tells. */
  showsCustomer: boolean;
};

/** A map that fills its place. Whoever can't see one gets its markers as a list. */
export type MapComponent = ComponentType<MapProps>;
