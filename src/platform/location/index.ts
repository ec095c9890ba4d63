export type * from './types';
import * as Location from 'expo-location';
import { AppState } from 'react-native';
import { LIMIT } from './limit';
import type { ReadPosition } from './types';

/** The phone notes what the customer has answered, while its question goes away. */
const MOMENT = 500;

const tooLate = () =>
  new Promise<never>((_, reject) => setTimeout(() => reject(new Error('The position takes too long')), LIMIT));

/** An iPhone that is asked twice answers once, and one that is locked over its question never. */
const ask = () =>
  new Promise<void>((resolve) => {
    const goOn = () => {
      subscription.remove();
      resolve();
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') setTimeout(goOn, MOMENT);
    });
    Location.requestForegroundPermissionsAsync().then(goOn, goOn);
  });

const isAllowed = async () => (await Location.getForegroundPermissionsAsync()).granted;

export const readPosition: ReadPosition = async () => {
  if (!(await isAllowed())) await ask();
  if (!(await isAllowed())) throw new Error('The position may not be read');
  const recent = await Location.getLastKnownPositionAsync({ maxAge: 60_000 });
  // Android may ask for its satellites to be switched on. The customer has time to read that.
  if (!recent) await Location.enableNetworkProviderAsync();
  const { latitude, longitude } = (recent ?? (await Promise.race([Location.getCurrentPositionAsync(), tooLate()])))
    .coords;
  return { latitude, longitude };
};
