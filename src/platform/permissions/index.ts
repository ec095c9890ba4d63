export type * from './types';
import { PermissionsAndroid, Platform } from 'react-native';
import type { RequestPermission } from './types';

const { CAMERA, ACCESS_FINE_LOCATION, POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;
const names = { camera: CAMERA, location: ACCESS_FINE_LOCATION, notifications: POST_NOTIFICATIONS };

export const requestPermission: RequestPermission = async (name) =>
  Platform.OS === 'android' ? PermissionsAndroid.request(names[name]) : 'granted';
