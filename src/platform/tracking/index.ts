export type * from './types';
import { isAvailable, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import type { RequestTrackingPermission } from './types';

export const requestTrackingPermission: RequestTrackingPermission = async () =>
  isAvailable() ? (await requestTrackingPermissionsAsync()).status : 'granted';
