export type * from './types';
import { isAvailable, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import type { RequestTracking } from './types';

export const requestTracking: RequestTracking = async () =>
  isAvailable() ? (await requestTrackingPermissionsAsync()).status : 'granted';
