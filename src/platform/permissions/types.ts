export type PermissionName = 'camera' | 'location' | 'notifications';
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again';

/** Asks the customer for a permission, if the platform requires that. */
export type RequestPermission = (name: PermissionName) => Promise<PermissionStatus>;
