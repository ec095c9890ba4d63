export type * from './types';
import * as Location from 'expo-location';
import type { ReadPosition } from './types';

export const readPosition: ReadPosition = async () => {
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) throw new Error('The position may not be read');
  const recent = await Location.getLastKnownPositionAsync({ maxAge: 60_000 });
  const { latitude, longitude } = (recent ?? (await Location.getCurrentPositionAsync())).coords;
  return { latitude, longitude };
};
