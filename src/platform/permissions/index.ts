export type * from './types';
import { PermissionsAndroid, Platform } from 'react-native';
import type { RequestPermission } from './types';

const { ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION, CAMERA, POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;
const androidPermissions = { camera: CAMERA, location: ACCESS_FINE_LOCATION, notifications: POST_NOTIFICATIONS };

/** Android 13. Earlier versions have no permission for notifications and would always refuse it. */
const NOTIFICATION_PERMISSION_API_LEVEL = 33;

export const requestPermission: RequestPermission = async (name) => {
  if (Platform.OS !== 'android') return 'granted';
  if (name === 'notifications' && Number(Platform.Version) < NOTIFICATION_PERMISSION_API_LEVEL) return 'granted';
  // Some versions of Android ignore a request for the exact position alone.
  const requested =
    name === 'location' ? [androidPermissions[name], ACCESS_COARSE_LOCATION] : [androidPermissions[name]];
  return (await PermissionsAndroid.requestMultiple(requested))[androidPermissions[name]];
};
