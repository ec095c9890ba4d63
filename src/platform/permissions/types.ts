export type PermissionName = 'camera' | 'location' | 'notifications';
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again';

/** Asks the customer for a permission on Android. Elsewhere, returns `granted` without asking. */
export type RequestPermission = (name: PermissionName) => Promise<PermissionStatus>;
