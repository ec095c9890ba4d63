/*
 * Turns the platform's permission request into one function per permission, which reports the
 * outcome through callbacks and resolves without a value.
 */
import { type PermissionName, requestPermission } from '@/platform/permissions';

export const Permission = {
  PERMISSION_CAMERA: 'PERMISSION_CAMERA',
  PERMISSION_CONTACTS: 'PERMISSION_CONTACTS',
  PERMISSION_LOCATION: 'PERMISSION_LOCATION',
  PERMISSION_READ_EXTERNAL_STORAGE: 'PERMISSION_READ_EXTERNAL_STORAGE',
  PERMISSIONS_POST_NOTIFICATIONS: 'PERMISSIONS_POST_NOTIFICATIONS',
} as const;

export type PermissionCallback = (outcome: string, name: keyof typeof Permission) => void;

/**
 * Returns a function that asks for a permission. It calls neither callback if the customer has chosen "never ask
 * again", or if the request fails.
 */
const createPermissionRequest =
  (service: PermissionName, name: keyof typeof Permission) =>
  async (onDenied: PermissionCallback, onGranted: PermissionCallback): Promise<void> => {
    // The callbacks run inside the `try` too, so an error that one of them throws synchronously is
    // logged below and doesn't reach the caller.
    try {
      // Outcomes other than `granted` and `denied` reach only the log, so code that must run in
      // either case belongs after the awaited promise.
      const outcome = await requestPermission(service);
      console.log(name, outcome);
      if (outcome === 'granted') onGranted(outcome, name);
      else if (outcome === 'denied') onDenied(outcome, name);
    } catch (error) {
      console.warn(name, error);
    }
  };

export const getPermissionCamera = createPermissionRequest('camera', 'PERMISSION_CAMERA');
export const getPermissionLocation = createPermissionRequest('location', 'PERMISSION_LOCATION');
export const getPermissionNotification = createPermissionRequest('notifications', 'PERMISSIONS_POST_NOTIFICATIONS');
