import { Platform } from 'react-native';
import { type DeviceInfo, device } from '@/platform/device';

/** Returns the device's details as an object, or as the string that the backend expects. */
export function getInfoMobile(asRecord: true): DeviceInfo;
export function getInfoMobile(asRecord?: false): string;
export function getInfoMobile(asRecord = false): DeviceInfo | string {
  const info = device.info();
  return asRecord ? info : [info.brand, info.model, info.systemVersion].join(' || ');
}

/** The browser counts as Android. */
export const os = Platform.OS === 'ios' ? 'ios' : 'android';

/** Device details for requests that log in, register or recover a password. */
export const getDeviceInfoFields = async () => ({ os, model: getInfoMobile(), phone: await device.uniqueId() });
