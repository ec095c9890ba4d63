export type * from './types';
import { PermissionsAndroid, Platform } from 'react-native';
import type { RequestPermission } from './types';

const { ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION, CAMERA, POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;
const names = { camera: CAMERA, location: ACCESS_FINE_LOCATION, notifications: POST_NOTIFICATIONS };

/** Older Androids know no such permission, and refuse it without a question. */
const FIRST_ASKING_FOR_NOTIFICATIONS = 33;

export const requestPermission: RequestPermission = async (name) => {
  if (Platform.OS !== 'android') return 'granted';
  if (name === 'notifications' && Number(Platform.Version) < FIRST_ASKING_FOR_NOTIFICATIONS) return 'granted';
  // Some Androids ask nobody for the exact position alone.
  const asked = name === 'location' ? [names[name], ACCESS_COARSE_LOCATION] : [names[name]];
  return (await PermissionsAndroid.requestMultiple(asked))[names[name]];
};
