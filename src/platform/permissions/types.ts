export type PermissionName = 'camera' | 'location' | 'notifications';
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again';

/** On Android, asks the customer for a permission that is missing. Elsewhere, returns `granted` without asking. */
export type RequestPermission = (name: PermissionName) => Promise<PermissionStatus>;
