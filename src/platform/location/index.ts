export type * from './types';
import * as Location from 'expo-location';
import { LIMIT } from './limit';
import type { ReadPosition } from './types';

const tooLate = () =>
  new Promise<never>((_, reject) => setTimeout(() => reject(new Error('The position takes too long')), LIMIT));

export const readPosition: ReadPosition = async () => {
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) throw new Error('The position may not be read');
  const recent = await Location.getLastKnownPositionAsync({ maxAge: 60_000 });
  const { latitude, longitude } = (recent ?? (await Promise.race([Location.getCurrentPositionAsync(), tooLate()])))
    .coords;
  return { latitude, longitude };
};
