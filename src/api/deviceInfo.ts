import { Platform } from 'react-native';
import { type DeviceInfo, device } from '@/platform/device';

/** The device as a record, or as the one text that the backend gets. */
export function getInfoMobile(asRecord: true): DeviceInfo;
export function getInfoMobile(asRecord?: false): string;
export function getInfoMobile(asRecord = false): DeviceInfo | string {
  const info = device.info();
  return asRecord ? info : [info.brand, info.model, info.systemVersion].join(' || ');
}

/** Where a rule tells Android from iOS, the browser counts as Android. */
export const os = Platform.OS === 'ios' ? 'ios' : 'android';

/** What login, registration and password recovery tell of the device. */
export const deviceInfoBlock = async () => ({ os, model: getInfoMobile(), phone: await device.uniqueId() });
