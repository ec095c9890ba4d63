export type * from './types';
import * as Location from 'expo-location';
import { AppState } from 'react-native';
import { POSITION_TIMEOUT } from './timeout';
import type { GetPosition } from './types';

/** Delay until the phone has saved the customer's answer to the permission request, in milliseconds. */
const PERMISSION_SAVE_DELAY = 500;

const rejectAfterTimeout = () =>
  new Promise<never>((_, reject) =>
    setTimeout(() => reject(new Error('Timeout while finding the position')), POSITION_TIMEOUT),
  );

/**
 * Resolves after the customer has answered, or when the app is active again: on iPhones, the request itself may never
 * resolve.
 */
const askForPermission = () =>
  new Promise<void>((resolve) => {
    const finish = () => {
      subscription.remove();
      resolve();
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') setTimeout(finish, PERMISSION_SAVE_DELAY);
    });
    Location.requestForegroundPermissionsAsync().then(finish, finish);
  });

const isAllowed = async () => (await Location.getForegroundPermissionsAsync()).granted;

export const getPosition: GetPosition = async () => {
  if (!(await isAllowed())) await askForPermission();
  if (!(await isAllowed())) throw new Error('No permission to find the position');
  const recent = await Location.getLastKnownPositionAsync({ maxAge: 60_000 });
  // Android may ask to turn on the location service. This has no timeout, so that customers can read the question.
  if (!recent) await Location.enableNetworkProviderAsync();
  const { latitude, longitude } = (
    recent ?? (await Promise.race([Location.getCurrentPositionAsync(), rejectAfterTimeout()]))
  ).coords;
  return { latitude, longitude };
};
