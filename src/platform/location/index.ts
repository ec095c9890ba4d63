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

/**
 * Android may ask to turn on the location service, or to use networks in addition to GPS. This has no timeout, so that
 * customers can read the question. Returns true if the phone uses networks.
 */
const askForNetworks = () =>
  Location.enableNetworkProviderAsync().then(
    () => true,
    () => false,
  );

async function findPosition(asks: boolean): Promise<Location.LocationObject> {
  const usesNetworks = asks && (await askForNetworks());
  // Only a high accuracy uses GPS. Without `mayShowUserSettingsDialog`, Android would ask again.
  const options = usesNetworks ? {} : { accuracy: Location.Accuracy.High, mayShowUserSettingsDialog: false };
  return Promise.race([Location.getCurrentPositionAsync(options), rejectAfterTimeout()]);
}

export const getPosition: GetPosition = async ({ asks = true } = {}) => {
  if (asks && !(await isAllowed())) await askForPermission();
  if (!(await isAllowed())) throw new Error('No permission to find the position');
  const recent = await Location.getLastKnownPositionAsync({ maxAge: 60_000 });
  const { latitude, longitude } = (recent ?? (await findPosition(asks))).coords;
  return { latitude, longitude };
};
