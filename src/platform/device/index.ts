export type * from './types';
import * as Application from 'expo-application';
import * as ExpoDevice from 'expo-device';
import { Platform } from 'react-native';
import type { Device } from './types';

export const device: Device = {
  info: () => ({
    brand: ExpoDevice.brand ?? '',
    model: ExpoDevice.modelName ?? '',
    systemVersion: ExpoDevice.osVersion ?? '',
  }),
  uniqueId: async () =>
    Platform.OS === 'android' ? Application.getAndroidId() : ((await Application.getIosIdForVendorAsync()) ?? ''),
};
