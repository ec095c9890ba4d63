import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Position } from '@/platform/location/types';

/** A part of the earth: its centre, and how many degrees it spans each way. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

export type MapMarker = {
  id: string;
  position: Position;
  /** For those who can't see the map. */
  name: string;
  /** One of the app's own; its tip, in the middle below, stands on the position. */
  picture: ImageSourcePropType;
  onPress?: () => void;
};

export type MapProps = {
  /** What the map shows: at least this. It moves there whenever it is given another one. */
  region: Region;
  /** Gets what is shown after each move, whoever has moved the map. */
  onMove: (region: Region) => void;
  markers: readonly MapMarker[];
  /** Marks where the customer is, as far as the phone tells. */
  showsCustomer: boolean;
};

/** A map that fills its place. Whoever can't see one gets its markers as a list. */
export type MapComponent = ComponentType<MapProps>;
